namespace Brambletown.Game;

/// <summary>A cabin that rides up and down its cable and rests at both ends. It hangs on a pole that swings a little.</summary>
/// <remarks>Draw it as it looks at night: with "Night" shown and "Day" hidden in both poles and in the body.</remarks>
[Needs("Pole1/Pole2/Point", "Body")]
public sealed class MapViewCableCar : Component
{
    /// <summary>In canvas units a second.</summary>
    const float Speed = 50;

    /// <summary>Degrees, and degrees a second.</summary>
    const float MostAngle = 8, SwingSpeed = 10;

    /// <summary>The ends of its ride, from its parent's 0,0. Always set them: these are for a map of another size.</summary>
    public float minX = 1440, maxX = 2420;

    /// <summary>Where it rides first.</summary>
    public bool moveLeft;

    Node? pole1, pole2, polePoint, body;

    /// <summary>From the point on the pole to the body, as they are drawn.</summary>
    Vector2 dif;

    float angle;
    bool isDown;
    Countdown rest;

    public bool IsDay
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            foreach (var part in (ReadOnlySpan<Node?>)[pole1, pole2, body])
            {
                part?.Find("Day").SetObjectActive(value);
                part?.Find("Night").SetObjectActive(!value);
            }
        }
    }

    Vector2 HangsAt => polePoint == null ? default : Node.PointToLocal(polePoint.Position.XY);

    public override void OnCreate()
    {
        (pole1, body) = (Node.Find("Pole1"), Node.Find("Body"));
        pole2 = pole1?.Find("Pole2");
        polePoint = pole2?.Find("Point");
        if (body != null) dif = body.LocalPosition.XY - HangsAt;
    }

    public override void Tick()
    {
        if (rest.Lasts()) return;
        var end = moveLeft ? minX : maxX;
        Node.SetLocalX(MathUtil.Toward(Node.LocalPosition.X, end, Speed * Clock.FrameTime));
        if (Node.LocalPosition.X == end)
        {
            moveLeft = !moveLeft;
            rest.Start(Chance.Range(2, 5));
        }
        Swing();
    }

    void Swing()
    {
        var end = isDown ? MostAngle : 0;
        angle = MathUtil.Toward(angle, end, SwingSpeed * Clock.FrameTime);
        if (angle == end) isDown = !isDown;
        pole2.SetLocalRotationZ(angle);
        body.SetLocalXY(HangsAt + dif);
    }
}
