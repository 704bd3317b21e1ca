namespace Brambletown.Game;

/// <summary>Something that goes from one point of the map to another and, after a rest, back again, such as a submarine.</summary>
public sealed class MapViewMoveObject : Component
{
    public Node? pointA, pointB;

    /// <summary>Ways in a second.</summary>
    public float speed = 1;

    /// <summary>How much of its way it has gone, from 0 to 1.</summary>
    public float timer;

    /// <summary>-1 is from the second point to the first.</summary>
    public int dir;

    /// <summary>Seconds of a rest. Without any, it stays where it arrives first.</summary>
    public float waitMinTimer, waitMaxTimer;

    /// <summary>Seconds that it still rests.</summary>
    public float waitTimer;

    public override void OnBegin() => UpdatePosition();

    public override void Tick()
    {
        if (waitTimer > 0)
        {
            waitTimer -= Clock.FrameTime;
            if (waitTimer <= 0) (timer, dir) = (0, dir == -1 ? 1 : -1);
            return;
        }
        timer += speed * Clock.FrameTime;
        if (timer >= 1) (timer, waitTimer) = (1, Chance.Range(waitMinTimer, waitMaxTimer));
        UpdatePosition();
    }

    void UpdatePosition()
    {
        if (!pointA.IsAlive() || !pointB.IsAlive()) return;
        var (from, to) = dir == -1 ? (pointB, pointA) : (pointA, pointB);
        Node.SetXY(Vector2.Lerp(from.Position.XY, to.Position.XY, Math.Clamp(timer, 0, 1)));
    }
}
