namespace Brambletown.Game;

// Words in the row's scriptParams say what changes it. "TouchChange": a tap, and "FallChange": a hard fall, into the first of its
// changeIds, as a knife does. "HotWaterChange": five seconds in hot water, into one of its createIds. Food that a tap doesn't
// change is squished by it, unless something lies on it.
public partial class FoodItem
{
    const float HardFall = 1.6f, BoilTime = 5;

    const double FallEffectGap = 0.0009;

    bool isChangeWhenFall;
    Countdown boiling;

    /// <summary>The row names something that it can turn into, and nothing lies on it.</summary>
    bool CanChange => itemData.changeIds is { Length: > 0 } && childItems.Count == 0;

    public void Change()
    {
        if (CanChange) ChangeInto()?.ShowChange();
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        if (Params.Has("TouchChange")) Change();
        else if (childItems.Count == 0) Give();
    }

    public override void TouchUp(TouchEventData touchEventData)
    {
        base.TouchUp(touchEventData);
        isChangeWhenFall = !isDestroy && Params.Has("FallChange") && CanChange
            && moveAnimType == MoveAnimType.FreeFallLocalPoint && GetLocalPosition().Y - moveEndPoint.Y > HardFall;
        if (isChangeWhenFall) needRebound = false;
    }

    public override void FreeFallComplete()
    {
        if (!isChangeWhenFall) return;
        isChangeWhenFall = false;
        ChangeInto()?.ShowChange(0.2f, 0.2f, FallEffectGap);
    }

    protected override void OnParentChange(bool updatePosition)
    {
        if (parentItem is WaterItem { isHotWater: true } && Params.Has("HotWaterChange")) boiling.Start(BoilTime);
        else boiling.Stop();
    }

    public override void LateTick()
    {
        base.LateTick();
        if (!boiling.Ends() || itemData.createIds is not { Length: > 0 } boiled) return;
        var (surface, value, y, range) = (waterHeight, floatValue, floatY, floatRange);
        ChangeInPlace(Chance.Pick(boiled))?.ResetWaterData(surface, value, y, range);
    }
}
