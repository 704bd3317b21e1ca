namespace Brambletown.Game;

/// <summary>
/// Masts and cables, along which the chairs that are attached to it travel. The track's numbers count from the 0,0 of its group
/// "Track", or of the model: so the item itself can stand wherever it is sorted well.
/// </summary>
public abstract class CablewayItem<TChair>(CableTrack track) : BaseItem where TChair : CableChairItem
{
    /// <summary>It is long, and heard from end to end.</summary>
    const float FarRange = 40;

    public readonly List<TChair> chairs = [];

    public override void ResetState()
    {
        base.ResetState();
        foreach (var chair in chairs) chair.PlaceOn(track);
    }

    public override bool AttachItem(BaseItem? item, DepthType depthType, AttachType attachType, bool updatePosition, int attachTypeIndex)
    {
        if (!base.AttachItem(item, depthType, attachType, updatePosition, attachTypeIndex: -1)) return false;
        if (item is TChair chair) chairs.Add(chair);
        return true;
    }

    public override void ReleaseAttachItem(BaseItem item)
    {
        base.ReleaseAttachItem(item);
        if (item is TChair chair) chairs.Remove(chair);
    }

    public override Node GetPlatformPoint(BaseItem? child) => model?.Find("Track") ?? base.GetPlatformPoint(child);

    public override AudioPlayer GetAudioPlayer(bool is3DAudio, float range) => base.GetAudioPlayer(is3DAudio, FarRange);

    /// <summary>Takes this frame's step.</summary>
    protected void MoveChairs()
    {
        foreach (var chair in chairs)
        {
            if (chair.isDestroy) continue;
            if (chair.Advance(track) && track.JoltAt(chair.index) is not 0 and var jolt) chair.PlayShakeAnim(jolt);
            chair.OnTravel();
        }
    }
}

/// <summary>A shuttle that never stops: its chairs go to and fro on a short cable, behind its stations, and rest at each end.</summary>
[ScriptType(ItemScriptTypeConst.CABLE_CAR_D)]
public class CableCarDItem() : CablewayItem<CableCarDChairItem>(CableTrack.Shuttle)
{
    public override void LateTick()
    {
        base.LateTick();
        MoveChairs();
    }
}
