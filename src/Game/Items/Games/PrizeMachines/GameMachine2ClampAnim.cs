namespace Brambletown.Game;

/// <summary>What makes a claw look loose: its fingers open and close, its head swings, and all of it bobs after a jolt.</summary>
/// <param name="clampComp">What bobs, around its parent's 0,0.</param>
/// <param name="clamp">The head, which swings.</param>
/// <param name="left">The left finger.</param>
/// <param name="right">The right finger.</param>
public sealed class GameMachine2ClampAnim(Node clampComp, Node clamp, Node left, Node right)
{
    public enum RotateAnim { Static, MoveLeft, MoveRight, Stop }

    public enum ClampAnim { Static, OpenClamp, CloseClamp, QuicklyOpenClamp }

    const float MOVE_SPEED = 50, MAX_ANGLE = 10, SHAKE_SCALE = 0.5f, CLAMP_OPEN_ANGLE = 20, CLAMP_CLOSE_ANGLE = 0;
    const float OpenTime = 1, CloseTime = 0.125f, QuickOpenTime = 0.5f;
    const float JoltAngle = 5, BobHeight = 0.1f, BobTime = 2;

    /// <summary>It swings out in so many turns, the last of them to the middle.</summary>
    const int Turns = 4;

    Countdown fingers;
    float shakeAnimTimer, shakeRange, curAngle, targetAngle;
    int shakeCounter;

    public RotateAnim rotateAnim { get; private set; }

    public ClampAnim clampAnim { get; private set; }

    public void Step()
    {
        if (shakeRange > 0) Bob();
        if (clampAnim != ClampAnim.Static) MoveFingers();
        if (rotateAnim != RotateAnim.Static) Swing(MOVE_SPEED * Clock.FrameTime);
    }

    public void OpenClamp() => StartFingers(ClampAnim.OpenClamp, OpenTime);

    public void CloseClamp() => StartFingers(ClampAnim.CloseClamp, CloseTime);

    public void QuicklyOpenClamp() => StartFingers(ClampAnim.QuicklyOpenClamp, QuickOpenTime);

    public void MoveLeft() => rotateAnim = RotateAnim.MoveLeft;

    public void MoveRight() => rotateAnim = RotateAnim.MoveRight;

    /// <summary>Lets the head swing out.</summary>
    public void StopMove()
    {
        rotateAnim = curAngle == 0 ? RotateAnim.Static : RotateAnim.Stop;
        (shakeCounter, targetAngle) = (0, -SHAKE_SCALE * curAngle);
    }

    /// <summary>The jolt of gripping or losing something.</summary>
    public void Shake()
    {
        SetAngle(JoltAngle);
        StopMove();
        (shakeAnimTimer, shakeRange) = (0, BobHeight);
    }

    void StartFingers(ClampAnim motion, float seconds)
    {
        clampAnim = motion;
        fingers.Start(seconds);
    }

    void Bob()
    {
        shakeAnimTimer += MathF.Tau * Clock.FrameTime;
        shakeRange = MathUtil.Toward(shakeRange, 0, BobHeight / BobTime * Clock.FrameTime);
        clampComp.SetLocalY(MathF.Sin(shakeAnimTimer) * shakeRange);
    }

    void MoveFingers()
    {
        var isDone = fingers.Ends();
        var openness = clampAnim == ClampAnim.CloseClamp ? 1 - fingers.Progress : fingers.Progress;
        SetClampAngle(float.Lerp(CLAMP_CLOSE_ANGLE, CLAMP_OPEN_ANGLE, openness));
        if (isDone) clampAnim = ClampAnim.Static;
    }

    void Swing(float step)
    {
        if (rotateAnim != RotateAnim.Stop) SetAngle(curAngle + (rotateAnim == RotateAnim.MoveLeft ? step : -step));
        else if (curAngle != targetAngle) SetAngle(MathUtil.Toward(curAngle, targetAngle, step));
        else if (++shakeCounter == Turns) rotateAnim = RotateAnim.Static;
        else targetAngle = shakeCounter == Turns - 1 ? 0 : -SHAKE_SCALE * curAngle;
    }

    void SetAngle(float val) => clamp.SetLocalRotationZ(curAngle = Math.Clamp(val, -MAX_ANGLE, MAX_ANGLE));

    void SetClampAngle(float val)
    {
        left.SetLocalRotationZ(-val);
        right.SetLocalRotationZ(val);
    }
}
