namespace Brambletown.Game;

/// <summary>Each tap shows a number by chance. Only a new one shows nought.</summary>
[ScriptType(ItemScriptTypeConst.CLICK_RANDOM_NUM)]
public class ClickRandomNumItem : RandomNumItem
{
    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        SetNum(data.state);
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        UpdateNum();
        Sound(AudioConst.BTN_1);
    }
}
