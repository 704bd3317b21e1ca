namespace Brambletown.Game;

/// <summary>The sway of what hangs beside a parking lift: even while the decks move, then two half swings that are smaller and quicker.</summary>
sealed class ParkLiftSwing
{
    /// <summary>Degrees: the full amplitude, and what it loses with each half swing while it settles.</summary>
    const float SHAKE_ANGLE = 0.6f, Loss = 0.4f;

    /// <summary>Radians a second at the full amplitude. A smaller swing is so much quicker.</summary>
    const float SwingSpeed = 1.5f, SettleSpeed = 3;

    /// <summary>The phase in radians, and the amplitude, which is 0 at rest.</summary>
    float curVal, shakeAngle;

    /// <summary>It was started while it settled, and finishes that cycle first.</summary>
    bool isContinueShake;

    bool isSettling;

    /// <summary>After so many half cycles it loses amplitude next.</summary>
    int nextIndex;

    public float Angle => shakeAngle * MathF.Sin(curVal);

    public void Start()
    {
        (isSettling, isContinueShake) = (false, shakeAngle != 0);
        if (isContinueShake) curVal %= MathF.Tau;
        else (curVal, shakeAngle) = (0, SHAKE_ANGLE);
    }

    public void Settle()
    {
        isSettling = true;
        curVal %= MathF.Tau;
        nextIndex = curVal >= MathF.PI ? 2 : 1;
    }

    /// <summary>Takes this frame's step; false at rest.</summary>
    public bool Step()
    {
        if (shakeAngle == 0) return false;
        curVal += (isSettling ? SettleSpeed : SwingSpeed) * Clock.FrameTime * SHAKE_ANGLE / shakeAngle;
        if (isSettling && curVal >= nextIndex * MathF.PI)
        {
            curVal = nextIndex++ * MathF.PI;
            shakeAngle = MathF.Max(shakeAngle - Loss, 0);
        }
        else if (!isSettling && isContinueShake && curVal >= MathF.Tau) (curVal, shakeAngle, isContinueShake) = (0, SHAKE_ANGLE, false);
        return true;
    }
}
