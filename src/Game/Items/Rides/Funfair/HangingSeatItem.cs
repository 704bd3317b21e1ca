namespace Brambletown.Game;

/// <summary>A seat that hangs from its 0,0, and follows the angle that its machine asks for with a little lag.</summary>
/// <param name="stageCount">The stages of its wiggle when the ride stops.</param>
/// <param name="shakeX">How far the first stage goes.</param>
/// <param name="backName">The child that wiggles along with "Front" and "SitPoint".</param>
public abstract class HangingSeatItem(int stageCount, float shakeX, string backName) : SettlingSeatItem(stageCount)
{
    /// <summary>The share of the gap that is closed in a second, and the gap in degrees that nobody sees any more.</summary>
    const float Eagerness = 5, CloseEnough = 0.001f;

    float targetVal;

    /// <summary>The model's angle, in degrees.</summary>
    public float curVal { get; private set; }

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        seatParts = [Child("Front"), Child(backName), Child("SitPoint")];
    }

    public void PlayShakeAnim(int direction) => Settle(direction * shakeX);

    public void SetModelAngle(float angle) => targetVal = angle;

    protected virtual void ShowAngle() => model.SetLocalRotationZ(curVal);

    public override void LateTick()
    {
        base.LateTick();
        if (curVal == targetVal) return;
        var gap = MathF.Abs(targetVal - curVal);
        curVal = gap < CloseEnough ? targetVal : MathUtil.Toward(curVal, targetVal, Eagerness * gap * Clock.FrameTime);
        ShowAngle();
    }
}
