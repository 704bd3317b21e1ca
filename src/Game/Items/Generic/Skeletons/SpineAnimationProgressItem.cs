namespace Brambletown.Game;

/// <summary>A mouse on a unicycle: a tap freezes it wherever it is in its round, and the next one lets it go on from there.</summary>
[ScriptType(ItemScriptTypeConst.SPINE_ANIMATION_PROGRESS), Needs("Model/Spine")]
public class SpineAnimationProgressItem : TapSwitchItem
{
    const string openAnimationName = "action2", closeAnimationName = "action";

    SkeletalAnimation skeAnim => field ??= Child<SkeletalAnimation>("Spine");

    public override void ResetState()
    {
        base.ResetState();
        TurnOffAnima();
    }

    /// <summary>Plays what belongs to the state, be that on or off.</summary>
    public void TurnOffAnima()
    {
        var reached = skeAnim.State?.GetCurrent(0)?.AnimationTime ?? 0;
        var entry = skeAnim.PlayAnim(IsOn ? openAnimationName : closeAnimationName, loop: IsOn, timeScale: IsOn ? 1 : 0);
        entry?.TrackTime = reached;
    }

    protected override void Switch(bool on)
    {
        IsOn = on;
        TurnOffAnima();
    }
}
