namespace Brambletown.Game;

/// <summary>
/// A row of children, evenly spaced, that moves on without end: who passes its target comes back at the other end. Such
/// are the steps of an escalator.
/// </summary>
public abstract class LoopChain : Component
{
    /// <summary>How many spaces it moves in a second.</summary>
    public float speed = 1;

    /// <summary>Where the first child stands, and where the row moves to.</summary>
    public float targetX, targetY;

    /// <summary>From one child to the next.</summary>
    public float intervalX, intervalY;

    /// <summary>Which way the row lies from its target, 0 or 1. With any other number it stands still.</summary>
    public int moveType;

    Node[] childs = [];
    Vector2 space, target, end;

    public override void OnBegin()
    {
        if (moveType is not (0 or 1)) return;
        childs = Node.GetChildren();
        target = new(targetX, targetY);
        space = moveType == 0 ? new(intervalX, intervalY) : OtherWay(new(intervalX, intervalY));
        end = target + childs.Length * space;
        for (var i = 0; i < childs.Length; i++) Place(childs[i], target + i * space);
    }

    public override void LateTick()
    {
        if (childs.Length == 0) return;
        var at = childs[0].LocalPosition.XY - speed * Clock.FrameTime * space;
        if (Vector2.Dot(at - target, space) < 0) at += end - target;
        Place(childs[0], at);
        for (var i = 1; i < childs.Length; i++)
        {
            at += space;
            if (Vector2.Dot(at - end, space) > 0) at -= end - target;
            Place(childs[i], at);
        }
    }

    /// <summary>The space between two children for type 1.</summary>
    private protected abstract Vector2 OtherWay(Vector2 interval);

    private protected abstract void Place(Node child, Vector2 at);
}
