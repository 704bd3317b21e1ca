namespace Brambletown.Game;

/// <summary>What packs the things that are put down on it: each after a moment, and into a box of its own.</summary>
public abstract class WrappingItem : BaseItem
{
    protected const float SmokeHeight = 0.6f, BlinkHeight = 0.4f;

    /// <summary>Whoever taps a present twice catches what falls out of it, and lets it go again.</summary>
    const float SpareTime = 1;

    readonly PackingQueue waitPackItems = new();
    BaseItem? spared;
    Countdown spare;

    public override void LateTick()
    {
        base.LateTick();
        spare.Ends();
        waitPackItems.Step();
        while (waitPackItems.TakeDue() is { } entry) Pack(entry);
    }

    public override bool AttachItem(BaseItem? item, DepthType depthType, AttachType attachType, bool updatePosition, int attachTypeIndex)
    {
        if (!base.AttachItem(item, depthType, attachType, updatePosition, attachTypeIndex: -1)) return false;
        if (IsToPack(item!) && !(item == spared && spare.IsRunning)) waitPackItems.Add(item!);
        return true;
    }

    public override void ReleaseAttachItem(BaseItem item)
    {
        waitPackItems.Remove(item);
        base.ReleaseAttachItem(item);
    }

    /// <summary>What was unwrapped here stays so until somebody takes it up.</summary>
    public void Spare(BaseItem item)
    {
        waitPackItems.Remove(item);
        spared = item;
        spare.Start(SpareTime);
    }

    /// <summary>What lies on it unwrapped when the place is entered was unwrapped there.</summary>
    public override void ResetState()
    {
        base.ResetState();
        foreach (var item in childItems) waitPackItems.Remove(item);
    }

    public bool IsContainsItem(BaseItem item) => waitPackItems.Contains(item);

    /// <summary>Anything else is only carried.</summary>
    protected abstract bool IsToPack(BaseItem item);

    /// <summary>Makes the box for an item, where that is. None if it can't be made: the item stays as it is.</summary>
    public abstract BaseItem? CreatePackingBox(WaitPackItem waitPackItem);

    /// <summary>The puff and the sparkle of a box that has just been wrapped.</summary>
    public virtual void ShowPackEfc(BaseItem box) => box.ShowMagic(SmokeHeight, BlinkHeight);

    protected static BaseItem? CreatePackingBox(WaitPackItem waitPackItem, string id)
    {
        var position = waitPackItem.item.GetPosition();
        return Scene.Instance.CreateItem(id, position.X, position.Y);
    }

    void Pack(WaitPackItem entry)
    {
        var item = entry.item;
        if (!item.CanPack()) return;
        // A finger that lifts may be a tap, by which a thing packs itself.
        Scene.Instance.ReleaseDragItem(item);
        if (item.parentItem != this || CreatePackingBox(entry) is not { } box) return;
        var position = item.GetPosition().XY;
        item.PackInto(box);
        box.DropDown(position);
        Sound(AudioConst.EXPLODE);
        ShowPackEfc(box);
    }
}
