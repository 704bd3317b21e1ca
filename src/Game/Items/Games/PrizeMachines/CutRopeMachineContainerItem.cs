namespace Brambletown.Game;

/// <summary>
/// The glass case that the rope machine stands in, as its child. Its door is locked while a prize hangs; shutting it on the
/// empty machine brings the next one.
/// </summary>
[ScriptType(ItemScriptTypeConst.CUT_ROPE_MACHINE_CONTAINER_ITEM)]
public class CutRopeMachineContainerItem : ContainerItem
{
    CutRopeMachineItem? cutRopeMachineItem;

    public override void ResetState()
    {
        base.ResetState();
        // Only now: being loaded shut isn't being shut by somebody.
        cutRopeMachineItem = Partner<CutRopeMachineItem>(CutRopeMachineItem.MachineId);
    }

    public override void SetState(State val, bool update)
    {
        base.SetState(val, update);
        if (IsShut && cutRopeMachineItem is { isDestroy: false }) cutRopeMachineItem.PlayCreateRagdollAnim();
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        if (curAnim != Anim.Close) return;
        SetPlatformColliderEnable(false);
        SetChildsColliderEnabled(false);
    }

    public void SetIsCanOpenDoor(bool isCanOpen) => coll?.Enabled = isCanOpen;
}
