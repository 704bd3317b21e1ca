namespace Brambletown.Game;

/// <summary>A <see cref="MapViewFlier"/> on a slant, another one each time, such as a witch.</summary>
public sealed class MapViewFlyItemB : MapViewFlier
{
    /// <summary>Where it flies first: 1 is to the right, -1 to the left, 0 to either side.</summary>
    public int moveDir;

    float endY;

    public override void OnBegin()
    {
        base.OnBegin();
        if (moveDir != 0) IsMoveRight = moveDir > 0;
        endY = RandomY();
    }

    public override void Tick()
    {
        var (at, end) = (Node.LocalPosition.XY, new Vector2(EndX, endY));
        var (far, step) = (MathF.Abs(end.X - at.X), speedX * Clock.FrameTime);
        Node.SetLocalXY(far > step ? Vector2.Lerp(at, end, step / far) : end);
        if (far > step) return;
        IsMoveRight = !IsMoveRight;
        endY = RandomY();
    }
}
