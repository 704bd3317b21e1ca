namespace Brambletown.Game;

/// <summary>
/// A car or a chair that its machine, to which it is attached, moves along an <see cref="ITrack"/>. It saves where it is; a new
/// one begins in the segment of its row's <c>state</c>. When it is jolted it swings five times, less each time.
/// </summary>
[Saves(AttributeName.STATE, AttributeName.FLOAT_PARAM_1)]
public abstract class TrackSeatItem : RideSeatItem
{
    /// <summary>In radians a second.</summary>
    const float SHAKE_SPEED = 12;
    const int HalfSwings = 5;
    const float Damping = 0.6f;

    float shakeAngle, animTimer;

    /// <summary>Its segment.</summary>
    public int index { get => archiveData.state; private set => archiveData.state = value; }

    /// <summary>Its progress through the segment.</summary>
    public float timer { get => archiveData.floatParam1; private set => archiveData.floatParam1 = value; }

    public bool isPlayAnim { get; private set; }

    /// <summary>For the machine's <c>ResetState</c>. In a segment that the track lacks it waits at 0,0 for its first step.</summary>
    public void PlaceOn(ITrack track)
    {
        if (IsOn(track)) Show(track);
        else SetLocalPosition(0, 0);
        NoteSide(depthSystem.depthType);
    }

    /// <summary>Takes this frame's step, at so many times the track's speed. True if it has entered another segment.</summary>
    public bool Advance(ITrack track, float pace = 1)
    {
        if (!IsOn(track)) index = 0;
        var hasEntered = false;
        // In short steps: a slow frame would carry it off the track, and change the seats' spacing for good.
        for (var left = Clock.FrameTime; left > 0; left -= GameConst.MAX_FRAME_INTERVAL)
            hasEntered |= Step(track, pace * MathF.Min(left, GameConst.MAX_FRAME_INTERVAL));
        Show(track);
        return hasEntered;
    }

    /// <summary>Does nothing while it still swings.</summary>
    public void PlayShakeAnim(float startAngle)
    {
        if (!isPlayAnim) (shakeAngle, animTimer, isPlayAnim) = (startAngle, 0, true);
    }

    /// <summary>Called in every frame of a swing, last with 0.</summary>
    public virtual void SetShakeAngle(float val) => model.SetLocalRotationZ(val);

    public override void LateTick()
    {
        base.LateTick();
        if (!isPlayAnim) return;
        animTimer += SHAKE_SPEED * Clock.FrameTime;
        var shakeNum = (int)(animTimer / MathF.PI);
        isPlayAnim = shakeNum < HalfSwings;
        SetShakeAngle(isPlayAnim ? MathF.Sin(animTimer) * shakeAngle * MathF.Pow(Damping, shakeNum) : 0);
    }

    /// <summary>Called when it has come to that side: its place among what hangs there, too.</summary>
    protected virtual void NoteSide(DepthType side) => NoteLocalPosition();

    bool IsOn(ITrack track) => index >= 0 && index < track.SegmentCount;

    /// <summary>True if it has entered the next segment, where the rest of the time is spent.</summary>
    bool Step(ITrack track, float time)
    {
        var speed = track.CalculateSpeed(index, timer);
        timer += time * speed;
        if (timer < 1) return false;
        index = (index + 1) % track.SegmentCount;
        timer = (timer - 1) / speed * track.CalculateSpeed(index, 0);
        return true;
    }

    /// <summary>For a change of side it stays attached: only its place in the depth tree changes, which allocates nothing.</summary>
    void Show(ITrack track)
    {
        var point = track.CalculateXY(index, timer);
        SetLocalPosition(point.X, point.Y);
        var side = track.CalculateDepthType(index);
        if (side == depthSystem.depthType || parentItem == null) return;
        NoteSide(side);
        parentItem.depthSystem.AddChildNode(depthSystem, side, isForceFront: false);
        depthSystem.SortBaseNode();
    }
}
