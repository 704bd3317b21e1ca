namespace Brambletown.Game;

/// <summary>A tub in which things bob up and down once they have landed. Its <c>scriptParams</c> say how far.</summary>
[ScriptType(ItemScriptTypeConst.MOVABLE_WATER_VAT)]
public class MovableWaterVatItem : BaseItem
{
    const float UsualRange = 0.2f;

    protected float floatRangeVal;

    protected readonly List<MovableWaterVatFloatData> floatData = [];

    /// <summary>Attached, but still falling.</summary>
    protected readonly List<BaseItem> waitFloatItems = [];

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        floatRangeVal = Params.Number(or: UsualRange);
    }

    public override void ResetState()
    {
        base.ResetState();
        foreach (var entry in floatData) entry.floatVal = Chance.Range(0, MathF.Tau);
    }

    public override bool IsWaterPlace() => true;

    public override bool AttachItem(BaseItem? item, DepthType depthType, AttachType attachType, bool updatePosition, int attachTypeIndex)
    {
        if (!base.AttachItem(item, depthType, attachType, updatePosition, attachTypeIndex: -1)) return false;
        if (!waitFloatItems.Contains(item!)) waitFloatItems.Add(item!);
        if (!updatePosition) PlayQuicklyClickSound();
        return true;
    }

    public override void ReleaseAttachItem(BaseItem item)
    {
        base.ReleaseAttachItem(item);
        waitFloatItems.Remove(item);
        if (FindFloatData(item) is not { } entry) return;
        floatData.Remove(entry);
        entry.parent.Destroy();
    }

    public override void LateTick()
    {
        base.LateTick();
        for (var i = waitFloatItems.Count - 1; i >= 0; i--)
        {
            if (!waitFloatItems[i].IsStatic()) continue;
            BeginFloat(waitFloatItems[i]);
            waitFloatItems.RemoveAt(i);
        }
        foreach (var entry in floatData)
            if (entry.item.IsStatic()) entry.parent.SetLocalY(-floatRangeVal * MathF.Sin(entry.floatVal = (entry.floatVal + Clock.FrameTime) % MathF.Tau));
    }

    /// <summary>The item keeps its place, on the platform or a seat, on a node of its own, so that a save doesn't see the bobbing.</summary>
    void BeginFloat(BaseItem item)
    {
        if (IsFloatDataExist(item)) return;
        floatData.Add(new(item, new Node("Float", item.Node.Parent)));
        item.SetParent(floatData[^1].parent);
    }

    public bool IsFloatDataExist(BaseItem item) => FindFloatData(item) != null;

    MovableWaterVatFloatData? FindFloatData(BaseItem item) => floatData.Find(entry => entry.item == item);
}
