namespace Brambletown.Game;

/// <summary>Something that goes away from where it is drawn and comes back, such as a rocket that rises and sinks.</summary>
public sealed class MapViewLoopMoveObject : RestingMotion
{
    /// <summary>Ways in a second, there or back.</summary>
    public float speed = 1;

    /// <summary>How far away the other end is, in canvas units to the right and up.</summary>
    public float difX, difY;

    Vector2 originalPoint;
    float animTimer;

    /// <summary>It is on its way back.</summary>
    bool isEnd;

    public override void OnCreate() => originalPoint = Node.LocalPosition.XY;

    private protected override void Move()
    {
        animTimer = MathF.Min(animTimer + speed * Clock.FrameTime, 1);
        Node.SetLocalXY(originalPoint + (isEnd ? 1 - animTimer : animTimer) * new Vector2(difX, difY));
        if (animTimer < 1) return;
        (animTimer, isEnd) = (0, !isEnd);
        Rest();
    }
}
