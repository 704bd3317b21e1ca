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

    /// <summary>From one child to the next, with the signs of its type. Null for a type that it doesn't know.</summary>
    private protected virtual Vector2? Space => moveType == 0 ? new(intervalX, intervalY) : null;

    public override void OnBegin() => Init();

    /// <summary>Lays the children out anew, by the settings as they are now.</summary>
    public void Init()
    {
        childs = Space == null ? [] : Node.GetChildren();
        (target, space) = (new(targetX, targetY), Space ?? default);
        end = target + childs.Length * space;
        for (var i = 0; i < childs.Length; i++) Place(childs[i], target + i * space);
    }

    public override void LateTick()
    {
        if (childs.Length == 0) return;
        var at = PlaceOf(childs[0]) - speed * Clock.FrameTime * space;
        if (Vector2.Dot(at - target, space) < 0) at += end - target;
        Place(childs[0], at);
        for (var i = 1; i < childs.Length; i++)
        {
            at += space;
            if (Vector2.Dot(at - end, space) > 0) at -= end - target;
            Place(childs[i], at);
        }
    }

    private protected virtual Vector2 PlaceOf(Node child) => child.LocalPosition.XY;

    private protected virtual void Place(Node child, Vector2 at) => child.SetLocalXY(at);
}
