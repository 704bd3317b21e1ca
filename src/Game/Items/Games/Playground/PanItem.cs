namespace Brambletown.Game;

/// <summary>What hangs at one end of a <see cref="BeamItem{TPan}"/>, and sums the weights of what is put on it. Its row says "left" or "right".</summary>
public abstract class PanItem : BaseItem
{
    /// <summary>What each child weighed when it came: a new pose or a new look changes its box.</summary>
    readonly Dictionary<BaseItem, float> loads = [];

    public float weight { get; private set; }

    public override bool AttachItem(BaseItem? item, DepthType depthType, AttachType attachType, bool updatePosition, int attachTypeIndex)
    {
        if (item == null || loads.ContainsKey(item)) return false;
        // The base tells the beam, which must find the new weight.
        loads[item] = item.GetWeight();
        weight = loads.Values.Sum();
        if (base.AttachItem(item, depthType, attachType, updatePosition, attachTypeIndex: -1)) return true;
        Unload(item);
        return false;
    }

    public override void ReleaseAttachItem(BaseItem item)
    {
        Unload(item);
        base.ReleaseAttachItem(item);
    }

    void Unload(BaseItem item)
    {
        loads.Remove(item);
        weight = loads.Values.Sum();
    }
}
