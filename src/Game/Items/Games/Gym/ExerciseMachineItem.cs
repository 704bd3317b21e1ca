namespace Brambletown.Game;

/// <summary>
/// A machine that a grown-up works for as long as they sit on it; children only sit there. Its parts follow a phase that
/// starts at 0 and advances as fast as that of the rider's limbs, so the two stay in step. Left alone, it runs to rest.
/// </summary>
public abstract class ExerciseMachineItem : BaseItem
{
    /// <summary>The phase, in radians.</summary>
    float animTimer;
    bool needToMoveBack;

    public bool isPlay { get; private set; }

    /// <summary>The grown-up who works it.</summary>
    public CharacterItem? character { get; private set; }

    /// <summary>Radians a second while it is worked.</summary>
    protected abstract float Rate { get; }

    protected virtual float ReturnRate => 5;

    protected abstract Hand.State Arms { get; }

    /// <summary>It stops when neither of the rider's arms does the exercise any more.</summary>
    protected virtual bool KeepsGoing => character?.GetLeftHand()?.state == Arms || character?.GetRightHand()?.state == Arms;

    /// <summary>Sets the moving parts by the cosine of the phase: 1 is rest, -1 the far end of the stroke.</summary>
    protected abstract void SetProgress(float val);

    protected virtual void ChangeCharacterState(CharacterItem rider, bool changeToDefault) =>
        rider.ChangeHandState(changeToDefault ? Hand.State.Default : Arms);

    /// <summary>It neither runs nor returns.</summary>
    public bool CanPlayAnim() => !isPlay && !needToMoveBack;

    public override bool AttachItem(BaseItem? item, DepthType depthType, AttachType attachType, bool updatePosition, int attachTypeIndex)
    {
        if (!base.AttachItem(item, depthType, attachType, updatePosition, attachTypeIndex: -1)) return false;
        if (item is CharacterItem rider && rider.IsAdult()) CharacterAttach(rider);
        return true;
    }

    public override void ReleaseAttachItem(BaseItem item)
    {
        base.ReleaseAttachItem(item);
        if (item is CharacterItem rider && rider.IsAdult()) CharacterRelease(rider);
    }

    /// <summary>Poses a grown-up and starts the cycle.</summary>
    public void CharacterAttach(CharacterItem rider)
    {
        (character, animTimer, isPlay, needToMoveBack) = (rider, 0, true, false);
        ChangeCharacterState(rider, changeToDefault: false);
    }

    public void CharacterRelease(CharacterItem rider)
    {
        ChangeCharacterState(rider, changeToDefault: true);
        if (rider == character) StopCycle();
    }

    void StopCycle() => (character, isPlay, needToMoveBack) = (null, false, true);

    public override void LateTick()
    {
        base.LateTick();
        if (CanPlayAnim()) return;
        if (isPlay) animTimer = (animTimer + Rate * Clock.FrameTime) % MathF.Tau;
        else MoveBack();
        SetProgress(MathF.Cos(animTimer));
        if (isPlay && !KeepsGoing) StopCycle();
    }

    /// <summary>Toward the nearer end of the round.</summary>
    void MoveBack()
    {
        animTimer += (animTimer <= MathF.PI ? -ReturnRate : ReturnRate) * Clock.FrameTime;
        if (animTimer is <= 0 or >= MathF.Tau) (animTimer, needToMoveBack) = (0, false);
    }
}
