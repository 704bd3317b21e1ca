namespace Brambletown.Game;

/// <summary>
/// Children that pass from left to right, like the land before a train's window. It stands until an item starts it, and may
/// roll to a halt. Its ends are measured in the world.
/// </summary>
public abstract class SceneryBelt : Component
{
    /// <summary>The speed that it starts with, and the one that <see cref="ChangeSpeed"/> multiplies.</summary>
    public float initialSpeed = 1, defaultSpeed;

    /// <summary>The speed that it loses in a second while it rolls to a halt.</summary>
    public float deceleration = 0.5f;

    /// <summary>Where the children come, and where they leave.</summary>
    public float minX, maxX;

    public bool isMove;

    /// <summary>Off, nothing new comes into view.</summary>
    public bool isShow = true;

    float speed;

    public void StartMove() => (isMove, speed) = (true, initialSpeed);

    public void StopMove(bool immediately)
    {
        isMove = false;
        if (immediately) speed = 0;
    }

    /// <summary>At once. A belt that is off rolls to a halt from the new speed.</summary>
    public void ChangeSpeed(float newSpeed) => initialSpeed = speed = defaultSpeed * newSpeed;

    public void SetDefaultSpeed() => defaultSpeed = initialSpeed;

    /// <summary>Lines all children up before the start.</summary>
    public abstract void ResetAllChild();

    public override void Tick()
    {
        Move(speed * Clock.FrameTime);
        if (!isMove && speed > 0) speed = MathF.Max(speed - deceleration * Clock.FrameTime, 0);
    }

    private protected abstract void Move(float step);
}
