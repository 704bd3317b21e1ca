namespace Brambletown.Game;

/// <summary>
/// A seat that wiggles sideways when its ride comes to rest: out and back in turns, each stage a little less far. With an odd
/// number of stages it stays off centre until the next wiggle.
/// </summary>
public abstract class SettlingSeatItem(int stageCount) : RideSeatItem
{
    const float StagesPerSecond = 8, Damping = 0.8f;

    /// <summary>What wiggles, set in <c>Init</c>. Each has to be drawn at x 0.</summary>
    protected Node[] seatParts = [];

    float animTimer, shakeRange;
    int animStage;

    public bool isPlayShakeAnim { get; private set; }

    /// <summary>A positive range goes to the left first.</summary>
    protected void Settle(float range) => (isPlayShakeAnim, shakeRange, animTimer, animStage) = (true, range, 0, 0);

    public override void LateTick()
    {
        base.LateTick();
        if (!isPlayShakeAnim) return;
        animTimer += StagesPerSecond * Clock.FrameTime;
        var progress = MathF.Min(animTimer, 1);
        var animVal = -shakeRange * (animStage % 2 == 0 ? progress : 1 - progress);
        foreach (var part in seatParts) part.SetLocalX(animVal);
        if (animTimer < 1) return;
        animTimer -= 1;
        shakeRange *= Damping;
        isPlayShakeAnim = ++animStage < stageCount;
    }
}
