namespace Brambletown.Game;

// How large and heavy an item is: its box decides, not its picture.
public partial class BaseItem
{
    public float GetWidth() => coll == null ? 0 : coll.Size.X * itemData.scale;

    public float GetHeight() => coll == null ? 2 * (model?.LocalPosition.Y ?? 0) : coll.Size.Y * itemData.scale;

    public float GetWeight() => coll == null ? 0 : coll.Size.X * coll.Size.Y * itemData.scale;

    /// <summary>With everything on it.</summary>
    public float GetTotalWeight()
    {
        var weight = GetWeight();
        foreach (var child in childItems) weight += child.GetTotalWeight();
        return weight;
    }

    /// <summary>From its origin to its left or right edge, as it faces in the world.</summary>
    public float GetHalfWidth(bool isLeft)
    {
        if (coll == null) return 0;
        var toEdge = isLeft == IsWorldFrontSide() ? -coll.Size.X / 2 : coll.Size.X / 2;
        return MathF.Abs((model?.LocalPosition.X ?? 0) + coll.Offset.X + toEdge);
    }

    /// <summary>The middle of one is over the other. Otherwise a finger that lifts has only put it down beside that.</summary>
    protected bool IsOver(Collider other) => coll is { Bounds: var own } && other.Bounds is var there
        && MathF.Abs(own.Center.X - there.Center.X) <= MathF.Max(own.Size.X, there.Size.X) / 2;

    /// <summary>What a unit of its box measures in the world once it rests: a dragged thing is shown larger.</summary>
    Vector2 RestingScale
    {
        get
        {
            var (now, own) = (coll!.Node.Scale, Node.LocalScale);
            return Vector2.Abs(new(now.X / own.X, now.Y / own.Y)) * itemData.scale;
        }
    }

    /// <summary>Where its box is in the world once it rests on that spot.</summary>
    /// <param name="spot">A point of the world.</param>
    /// <param name="lies">On its side.</param>
    /// <param name="look">The look that it takes there, if it doesn't stay as it is.</param>
    internal Rect RestingBoxAt(Vector2 spot, bool lies, Node? look = null)
    {
        var (scale, box) = (RestingScale, look?.GetComponent<BoxCollider>() ?? coll!);
        var size = box.Size * scale;
        if (lies) return new(spot - new Vector2(size.Y / 2, 0), spot + new Vector2(size.Y / 2, size.X));
        var offset = (OffsetOf(box) + new Vector2(originalModelOffsetX, originalModelOffsetY)) * scale;
        if (model!.Scale.X < 0) offset.X = -offset.X;
        return Rect.Around(spot + offset, size);
    }

    /// <summary>The look that it takes once it rests on that item, if its box is another one than now.</summary>
    internal virtual Node? LookOn(BaseItem holder) => null;
}
