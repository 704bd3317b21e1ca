namespace Brambletown.Game;

/// <summary>Loops one animation of its skeleton from a time by chance, so that copies of a decoration don't move in step.</summary>
public sealed class SpineLoopAnimObjectA : Component
{
    public string animNames = "";
    public float minTime, maxTime = 1;

    // Not in OnCreate: the skeleton on this node may be made after this component.
    public override void OnBegin()
    {
        if (Node.GetComponent<SkeletalAnimation>()?.State is not { } state) return;
        state.ClearTracks();
        state.SetAnimation(0, animNames, loop: true)?.TrackTime = Chance.Range(minTime, maxTime);
    }
}
