namespace Brambletown.Game;

/// <summary>A <see cref="MapViewFlier"/> that rises and sinks on its way, such as a gull. It may rest at the ends.</summary>
public sealed class MapViewFlyItem : MapViewFlier
{
    /// <summary>In canvas units a second, up or down.</summary>
    public float speedY = 20;

    /// <summary>Seconds of a rest.</summary>
    public float waitMinTime, waitMaxTime;

    bool isUp;
    Countdown rest;

    public override void Tick()
    {
        if (rest.Lasts()) return;
        var (endX, endY) = (EndX, isUp ? maxY : minY);
        var x = MathUtil.Toward(Node.LocalPosition.X, endX, speedX * Clock.FrameTime);
        var y = MathUtil.Toward(Node.LocalPosition.Y, endY, speedY * Clock.FrameTime);
        Node.SetLocalXY(x, y);
        if (y == endY) isUp = !isUp;
        if (x != endX) return;
        IsMoveRight = !IsMoveRight;
        rest.Start(Chance.Range(waitMinTime, waitMaxTime));
    }
}
