namespace Brambletown.Game;

/// <summary>The arm of a lamp, which takes a second from one angle to the next. What hangs at its end keeps its direction.</summary>
sealed class LampArm(Node arm, Node? end)
{
    const float TurnTime = 1;

    Countdown turn;

    /// <summary>With their signs, unlike a node's rotation: from -20 to 20 is not the way from 340 to 20.</summary>
    float angle, start, goal;

    public bool IsTurning => turn.IsRunning;

    public void SetAngle(float degrees)
    {
        angle = degrees;
        arm.SetLocalRotationZ(angle);
        end.SetLocalRotationZ(-angle);
    }

    public void TurnTo(float degrees)
    {
        (start, goal) = (angle, degrees);
        if (start != goal) turn.Start(TurnTime);
    }

    public void Step()
    {
        if (!IsTurning) return;
        turn.Ends();
        SetAngle(float.Lerp(start, goal, turn.Progress));
    }
}
