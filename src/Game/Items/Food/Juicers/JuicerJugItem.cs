namespace Brambletown.Game;

/// <summary>
/// A blender's jug. It takes anything edible, works only while it stands on something, and shakes that. A cup that is held to its
/// spout fills itself, as at a tap. It keeps the colour of its last juice.
/// </summary>
[Saves(AttributeName.BODY_COLOR)]
public abstract class JuicerJugItem : FruitPressItem, IWaterSource
{
    readonly List<BaseItem> targetItems = [];

    protected override float ShakeTime => 3;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        ItemComponentTrigger.AddTo(spout.waterOutlet.Node, this, ItemComponentTrigger.Type.WaterOutlet);
        SetJuiceColor(data.bodyColor == default ? itemData.bodyColor : data.bodyColor);
    }

    public override void LateTick()
    {
        // Not asked when the food comes: while a place is loaded, the jug may get its food before its base.
        if (parentItem == null) BreakOff();
        base.LateTick();
    }

    /// <summary>It may have been filled before it was put onto its base.</summary>
    public override void OnAttachItemComplete(bool updatePosition)
    {
        base.OnAttachItemComplete(updatePosition);
        // Not in a hand, in a parcel or on its way into a bin.
        if (isDestroy || attachType is not (AttachType.Place or AttachType.PlacePoint)) return;
        foreach (var child in childItems) MakeJuiceOf(child);
    }

    public override void OnReleaseAttachItem(BaseItem oldParent)
    {
        base.OnReleaseAttachItem(oldParent);
        BreakOff();
    }

    public override bool CanPlaceItem(BaseItem? item) => HasRoomFor(item) && item.CanEat() && base.CanPlaceItem(item);

    protected override Jitter NewJitter()
    {
        if (parentItem?.model is not { } shaken) return base.NewJitter();
        // A table that another jug shakes already isn't where it rests.
        foreach (var neighbour in parentItem.childItems)
            if (neighbour is JuicerJugItem { jitter: { } shared }) return shared;
        return new Jitter(shaken);
    }

    protected override void SetJuiceColor(Color color) => archiveData.bodyColor = spout.Color = color;

    public override Color GetBodyColor() => spout.Color;

    public void AddTargetItem(BaseItem item)
    {
        if (!targetItems.Contains(item)) targetItems.Add(item);
        UpdateWaterState();
    }

    public virtual void RemoveTargetItem(BaseItem item)
    {
        targetItems.Remove(item);
        UpdateWaterState();
    }

    /// <summary>While it is idle, the stream runs for the cups at its spout.</summary>
    protected virtual void UpdateWaterState()
    {
        if (CanUse()) spout.ShowStream(targetItems.Count > 0);
    }
}
