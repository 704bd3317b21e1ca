namespace Brambletown.Game;

/// <summary>A needle of a train's dashboard. It swings to an angle by chance now and then, and back to 0 when the power is off.</summary>
public sealed class TrainPointerState(Node transform)
{
    const float RotationSpeed = 5, ShortestStay = 1, LongestStay = 5;

    float currentAngle = transform.Rotation, targetAngle;
    double nextUpdateTime;

    /// <summary>It takes a new angle at its next step.</summary>
    public void Open() => nextUpdateTime = Clock.GameTime;

    /// <summary>Takes this frame's step.</summary>
    public void Step(bool isOpen)
    {
        if (!isOpen) targetAngle = 0;
        else if (Clock.GameTime >= nextUpdateTime)
            (targetAngle, nextUpdateTime) = (Chance.Range(0, 360), Clock.GameTime + Chance.Range(ShortestStay, LongestStay));
        // A needle that crept on for ever would have the dashboard painted in every frame.
        if (Angles.AreSame(currentAngle, targetAngle)) return;
        currentAngle += Angles.Between(currentAngle, targetAngle) * MathF.Min(1, RotationSpeed * Clock.FrameTime);
        transform.Rotation = currentAngle;
    }
}
