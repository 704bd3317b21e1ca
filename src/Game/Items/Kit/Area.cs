namespace Brambletown.Game;

/// <summary>A box in the world in which an item looks for others. The angle is in degrees, counter-clockwise.</summary>
public readonly record struct Area(Vector2 Center, Vector2 Size, float Angle = 0)
{
    /// <summary>Where a collider is now, turned with its item. It may be hidden.</summary>
    public static Area Of(BoxCollider box)
    {
        var top = Vector2.TransformNormal(Vector2.UnitY, box.Node.ToWorld);
        return new(box.Node.PointToWorld(box.Offset), box.Size * MathF.Abs(box.Node.Scale.X), -MathUtil.CalTwoPointAngle(default, top));
    }

    /// <summary>Where a collider on a child of the model would be if the item weren't tilted: water falls straight down.</summary>
    public static Area Upright(BoxCollider box)
    {
        var model = box.Node.Parent!;
        var scale = new Vector2(model.Scale.X, model.Scale.Y);
        return new(model.Position.XY + (box.Node.LocalPosition.XY + box.Offset) * scale, box.Size * Vector2.Abs(scale));
    }
}
