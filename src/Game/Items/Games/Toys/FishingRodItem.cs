namespace Brambletown.Game;

/// <summary>A fixed rod, whose line runs from its "Point" to the first bait of the place. A tap casts that.</summary>
public class FishingRodItem : BaseItem
{
    FishingBaitItem? bait;

    public override void ResetState()
    {
        base.ResetState();
        bait ??= Scene.Instance.GetItemByScriptType(ItemScriptTypeConst.FISHING_BAIT) as FishingBaitItem;
        if (bait != null) Child<Line>("Point").point2 = bait.model;
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        if (!bait.IsAlive()) return;
        bait.StartFishing();
        Sound(AudioConst.BTN_1);
    }
}
