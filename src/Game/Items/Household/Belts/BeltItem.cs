namespace Brambletown.Game;

/// <summary>What carries things along, each from where it has landed, until it is taken off.</summary>
public abstract class BeltItem : BaseItem
{
    /// <summary>Attached, but still falling or bouncing.</summary>
    readonly List<BaseItem> waitCalItems = [];

    public override bool AttachItem(BaseItem? item, DepthType depthType, AttachType attachType, bool updatePosition, int attachTypeIndex)
    {
        if (!base.AttachItem(item, depthType, attachType, updatePosition, attachTypeIndex: -1)) return false;
        waitCalItems.Add(item!);
        return true;
    }

    public override void ReleaseAttachItem(BaseItem item)
    {
        base.ReleaseAttachItem(item);
        waitCalItems.Remove(item);
        RemovePlaceItem(item);
    }

    public override void LateTick()
    {
        base.LateTick();
        for (var i = waitCalItems.Count - 1; i >= 0; i--)
        {
            var item = waitCalItems[i];
            if (!item.IsStatic()) continue;
            waitCalItems.RemoveAt(i);
            AddPlaceItem(item);
        }
        Carry();
    }

    /// <summary>Called once for an item that has come to rest here, also after loading.</summary>
    protected abstract void AddPlaceItem(BaseItem item);

    /// <summary>Called for every item that leaves, whether it had landed or not.</summary>
    protected abstract void RemovePlaceItem(BaseItem item);

    /// <summary>One frame of the ride.</summary>
    protected abstract void Carry();
}
