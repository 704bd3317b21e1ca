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
        Node.SetLocalXY(MathUtil.Toward(Node.LocalPosition.XY, targetPos, speed * Clock.FrameTime));
        if (Vector2.Distance(Node.LocalPosition.XY, targetPos) < Near) targetPos = RandomTargetPos();
    }

    Vector2 RandomTargetPos() => new(Chance.Range(leftX, rightX), Chance.Range(minY, maxY));
}
