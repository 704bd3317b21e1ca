namespace Brambletown.Game;

/// <summary>A sleeping bag. A tap on the empty one rolls it up or out: it turns into the first of its row's <c>changeIds</c>.</summary>
[ScriptType(ItemScriptTypeConst.SLEEPING_BAG)]
public class SleepingBagItem : BaseItem
{
    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        if (!IsNull()) Give();
        else if (ChangeInto() != null) Sound(AudioConst.BTN_1);
    }
}
