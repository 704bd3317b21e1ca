namespace Brambletown.Game;

/// <summary>A holder without a door: nothing of it can be touched until somebody sets it open. It begins shut, and saves nothing.</summary>
public class TreasureBContainerItem : GatedItem
{
    public OpenableItem.State state { get; private set; }

    protected override bool IsShut => state == OpenableItem.State.Close;

    public void SetState(OpenableItem.State val)
    {
        state = val;
        SetAllCollidersEnabled(!IsShut);
    }

    public override bool AttachItem(BaseItem? item, DepthType depthType, AttachType attachType, bool updatePosition, int attachTypeIndex)
    {
        if (!base.AttachItem(item, depthType, attachType, updatePosition, attachTypeIndex)) return false;
        if (IsShut) SetChildsColliderEnabled(false);
        return true;
    }
}
