namespace Brambletown.Game;

/// <summary>A standing wave: whatever is put on its one platform sways from side to side, with ripples at its foot.</summary>
[ScriptType(ItemScriptTypeConst.SURF_MACHINE)]
public class SurfMachineItem : BaseItem
{
    /// <summary>The ripples show only while the item's foot is this near to the water.</summary>
    const float Draught = 0.02f;

    readonly List<SurfMachineTarget> targets = [];

    public override bool AttachItem(BaseItem? item, DepthType depthType, AttachType attachType, bool updatePosition, int attachTypeIndex)
    {
        if (!base.AttachItem(item, depthType, attachType, updatePosition, attachTypeIndex: -1)) return false;
        (item as SurfboardItem)?.IsClrCharacterState(true);
        var target = new SurfMachineTarget(item!, CreateTargetBox());
        targets.Add(target);
        item!.SetParent(target.box ?? model);
        if (updatePosition) target.RandomTimer();
        // So far archiveData.y is the height in the world at which the item lies, or will land; then, where on the wave it is.
        (item.waterItemHeight, item.waterHeight) = (Draught, item.archiveData.y);
        if (updatePosition) item.ResetArchiveDataPosition();
        item.AddWaterLine(isForce: true);
        item.UpdateWaterLine();
        return true;
    }

    public override void ReleaseAttachItem(BaseItem item)
    {
        base.ReleaseAttachItem(item);
        item.RemoveWaterLine();
        // An item with a water height is saved at that height, wherever it lies.
        item.waterHeight = 0;
        (item as SurfboardItem)?.IsClrCharacterState(false);
        if (targets.Find(target => target.item == item) is not { } gone) return;
        targets.Remove(gone);
        gone.box.Destroy();
    }

    public override void LateTick()
    {
        base.LateTick();
        foreach (var target in targets)
            if (target.item.IsStatic()) target.Update(Clock.FrameTime);
    }

    Node? CreateTargetBox()
    {
        if (platforms is [var platform]) return new Node("Holder", platform);
        LogBadData("it should have exactly one Platform");
        return null;
    }
}
