namespace Brambletown.Game;

/// <summary>A skeleton that loops for somebody who is on it. It stops only at the end of a round, and goes on from there.</summary>
[Needs("Model/Spine")]
public abstract class RiddenSpineItem : RiddenItem
{
    QvAnimation anim = null!;

    /// <summary>Asked at the end of each round.</summary>
    protected abstract bool GoesOn { get; }

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        anim = new(Child<SkeletalAnimation>("Spine"));
        anim.GotoFirstFrame();
    }

    protected void Run() => anim.Play(onComplete: OnCompleteEvt, isLoop: true, trackTime: anim.GetTrackTime());

    void OnCompleteEvt()
    {
        if (!GoesOn) anim.Stop();
    }
}
