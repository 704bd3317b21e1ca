/*
 * Hands its grown-up rider on to the machine, which runs the cycle, poses the rider and moves this
 * seat through platformItem.
 */
namespace Brambletown.Game;

/// <summary>The seat of the <see cref="LatPulldownMachineBItem"/> "s111mask25", which moves its model. Without that it takes nobody.</summary>
[ScriptType(ItemScriptTypeConst.LAT_PULLDOWN_MACHINE_B_PLATFORM)]
public class LatPulldownMachineBPlatformItem : BaseItem
{
    const string MachineId = "s111mask25";

    CharacterItem? character;
    LatPulldownMachineBItem? machineBItem;

    public override void ResetState()
    {
        base.ResetState();
        machineBItem = Partner<LatPulldownMachineBItem>(MachineId);
        machineBItem?.platformItem = this;
        // A rider who was attached before the machine was found has not started it yet, so that is
        // made up for here; the cycle begins at phase 0.
        if (character != null) machineBItem?.CharacterAttach(character);
    }

    /// <summary>
    /// The machine must also be at rest, as a new rider restarts its phase.
    /// </summary>
    public override bool CanSit(BaseItem item) => machineBItem.IsAlive() && machineBItem.CanPlayAnim() && CanAttatchItem(item);

    public override bool AttachItem(BaseItem? item, DepthType depthType, AttachType attachType, bool updatePosition, int attachTypeIndex)
    {
        if (!base.AttachItem(item, depthType, attachType, updatePosition, attachTypeIndex: -1)) return false;
        // Children stay seated, but neither start the machine nor are remembered.
        if (item is not CharacterItem rider || !rider.IsAdult()) return true;
        character = rider;
        machineBItem?.CharacterAttach(rider);
        return true;
    }

    public override void ReleaseAttachItem(BaseItem item)
    {
        base.ReleaseAttachItem(item);
        // Forgotten, or a later ResetState would start the machine for someone who has left.
        if (item == character) character = null;
        if (item is CharacterItem rider && rider.IsAdult()) machineBItem?.CharacterRelease(rider);
    }
}
