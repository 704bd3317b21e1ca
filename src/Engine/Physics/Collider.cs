namespace Brambletown.Engine;

/// <summary>
/// A shape that can be touched, met and asked for. It lies where its node is, with its turn, scale and mirroring, on
/// the node's layer. Nothing is ever pushed by it.
/// </summary>
public abstract class Collider : Component
{
    readonly Shape shape = new();
    bool isShapeOutdated = true;

    /// <summary>
    /// Contacts need a trigger on one side at least. Switching it on reports everything that is touched already.
    /// </summary>
    [Setting]
    public bool IsTrigger
    {
        get;
        set
        {
            if (field == value) return;
            field = value;
            IsNewTrigger = value;
            if (IsInside) Host.Current.Contacts.Check(this);
        }
    }

    /// <summary>The middle of the shape, seen from the node.</summary>
    [Setting]
    public Vector2 Offset
    {
        get;
        set
        {
            field = value;
            Reshape();
        }
    }

    /// <summary>The upright rectangle around the shape in the world; readable while hidden or disabled too.</summary>
    public Rect Bounds => Shape.Bounds;

    /// <summary>Whether a point of the world lies in the shape, shown or not.</summary>
    public bool Contains(Vector2 point) => Shape.Contains(point);

    internal Shape Shape
    {
        get
        {
            if (isShapeOutdated) Place(shape);
            isShapeOutdated = false;
            return shape;
        }
    }

    private protected abstract void Place(Shape shape);

    private protected void Reshape()
    {
        isShapeOutdated = true;
        if (IsInside) Host.Current.Contacts.NoteMoved(this);
    }

    internal override void OnMoved(Moved change)
    {
        if ((change & (Moved.Plane | Moved.Layer)) != 0) Reshape();
    }

    internal override void Enter() => Host.Current.Contacts.Add(this);

    internal override void Exit() => Host.Current.Contacts.Remove(this);

    // What the contacts keep about it.
    internal ColliderGrid? Grid;
    internal int GridNumber, FoundIn;
    internal bool HasMoved, IsToCheck, IsNewTrigger;
    internal Body? Body;
    internal readonly List<Collider> Touching = [];
}

public sealed class BoxCollider : Collider
{
    [Setting]
    public Vector2 Size
    {
        get;
        set
        {
            field = value;
            Reshape();
        }
    } = Vector2.One;

    private protected override void Place(Shape shape) => shape.SetBox(Offset, Size, Node.ToWorld);
}

/// <summary>It stays a circle on a node that is scaled unevenly: the larger scale counts.</summary>
public sealed class CircleCollider : Collider
{
    [Setting]
    public float Radius
    {
        get;
        set
        {
            field = value;
            Reshape();
        }
    } = 0.5f;

    private protected override void Place(Shape shape)
    {
        var scale = Node.Scale;
        shape.SetCircle(Node.PointToWorld(Offset), Radius * MathF.Max(MathF.Abs(scale.X), MathF.Abs(scale.Y)));
    }
}

/// <summary>Any outline, also a hollowed one.</summary>
public sealed class PolygonCollider : Collider
{
    /// <summary>The corners in order. Assign them anew to change them.</summary>
    [Setting]
    public Vector2[] Points
    {
        get;
        set
        {
            field = value;
            Reshape();
        }
    } = [];

    private protected override void Place(Shape shape) => shape.SetPolygon(Points, Offset, Node.ToWorld);
}
