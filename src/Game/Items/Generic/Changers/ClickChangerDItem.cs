namespace Brambletown.Game;

/// <summary>A tap turns it into one of its row's <c>changeIds</c>, by chance. Not while it carries something.</summary>
[ScriptType(ItemScriptTypeConst.CLICK_CHANGER_D)]
public class ClickChangerDItem : BaseItem
{
    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        if (itemData.changeIds is not { Length: > 0 } ids || ChangeInto(Chance.Pick(ids)) is not { } changed) return;
        changed.depthSystem.SortBaseNode();
        Sound(AudioConst.BTN_1);
    }
}
