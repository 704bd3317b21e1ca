namespace Brambletown.Game;

/// <summary>The beam of a pair of scales, which tips to the one side and then to the other. The pans stay level.</summary>
[Needs("Left", "Right")]
public sealed class MapViewScalesObject : Component
{
    /// <summary>Seconds of a rest.</summary>
    public float minInterval, maxInterval;

    /// <summary>The pans. They hang on the points "Left" and "Right", but lie beside the beam, or else they would turn with it.</summary>
    public Node? leftObject, rightObject;

    /// <summary>In degrees, to each side.</summary>
    public float minAngle, maxAngle;

    /// <summary>In degrees a second.</summary>
    public float speed = 1;

    Node? leftPoint, rightPoint;
    float curAngle, targetAngle;
    Countdown rest;

    public override void OnBegin()
    {
        (leftPoint, rightPoint) = (Node.Find("Left"), Node.Find("Right"));
        Tip(0);
        Rest();
    }

    public override void LateTick()
    {
        if (rest.Lasts()) return;
        Tip(MathUtil.Toward(curAngle, targetAngle, speed * Clock.FrameTime));
        if (curAngle == targetAngle) Rest();
    }

    void Tip(float angle)
    {
        Node.LocalRotation = curAngle = angle;
        if (leftPoint != null) leftObject.SetXY(leftPoint.Position.XY);
        if (rightPoint != null) rightObject.SetXY(rightPoint.Position.XY);
    }

    void Rest()
    {
        var isNextLeft = curAngle == 0 ? Chance.Range(0, 2) == 0 : curAngle < 0;
        targetAngle = Chance.Range(minAngle, maxAngle) * (isNextLeft ? 1 : -1);
        rest.Start(Chance.Range(minInterval, maxInterval));
    }
}
