namespace Brambletown.Game;

/// <summary>A load on a rope that is let down, and later pulled up again.</summary>
/// <remarks>"Rope" is drawn 100 long, half of it above its 0,0 and half below.</remarks>
[Needs("Rope")]
public sealed class MapViewBrickObject : Component
{
    const float RopeLength = 100;

    /// <summary>Seconds that it rests at each end.</summary>
    public float minInterval, maxInterval;

    /// <summary>Its ends, from its parent's 0,0.</summary>
    public float minY, maxY;

    /// <summary>In canvas units a second.</summary>
    public float speed = 1;

    /// <summary>What the rope hangs from, right above.</summary>
    public Node? targetPoint;

    Node? rope;

    /// <summary>The next way leads down.</summary>
    bool isUp = true;

    Countdown rest;

    public override void OnBegin()
    {
        rope = Node.Find("Rope");
        UpdateRope();
        Rest();
    }

    public override void LateTick()
    {
        if (rest.Lasts()) return;
        var end = isUp ? minY : maxY;
        Node.SetLocalY(MathUtil.Toward(Node.LocalPosition.Y, end, speed * Clock.FrameTime));
        UpdateRope();
        if (Node.LocalPosition.Y != end) return;
        isUp = !isUp;
        Rest();
    }

    void Rest() => rest.Start(Chance.Range(minInterval, maxInterval));

    void UpdateRope()
    {
        if (!targetPoint.IsAlive()) return;
        var length = Node.PointToLocal(targetPoint.Position.XY).Y;
        rope.SetLocalScaleY(length / RopeLength);
        rope.SetLocalY(length / 2);
    }
}
