namespace Brambletown.Game;

/// <summary>Something that wanders from one place to another within a rectangle, such as a fly.</summary>
public sealed class LoopLocalMoveObjectH : Component
{
    const float Near = 0.1f;

    public float speed = 1;
    public float leftX, rightX, minY, maxY;

    Vector2 targetPos;

    public override void OnBegin() => targetPos = RandomTargetPos();

    public override void LateTick()
    {
        var way = targetPos - Node.LocalPosition.XY;
        var (far, step) = (way.Length(), speed * Clock.FrameTime);
        Node.SetLocalXY(far <= step ? targetPos : Node.LocalPosition.XY + way * (step / far));
        if (far - step < Near) targetPos = RandomTargetPos();
    }

    Vector2 RandomTargetPos() => new(Chance.Range(leftX, rightX), Chance.Range(minY, maxY));
}
