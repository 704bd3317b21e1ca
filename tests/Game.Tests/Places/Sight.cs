namespace Brambletown.Game.Tests;

/// <summary>How much of a thing is seen in a place, and whether a finger gets at it.</summary>
sealed class Sight(Scene scene)
{
    const int Steps = 5;

    /// <summary>Those with parts that nothing shines through.</summary>
    readonly List<SpriteRenderer> pictures =
        [.. scene.GetAllItem().SelectMany(item => ItemTouchPoint.PartsOf<SpriteRenderer>(item)).Where(picture => picture.Sprite?.SolidParts.Length > 0 && picture.Color.A == 1)];

    /// <summary>Shares of its box.</summary>
    public (float Seen, float Touched) Of(BaseItem thing)
    {
        var box = thing.coll!.Bounds;
        var before = pictures.FindAll(picture => picture.Node.Depth < thing.Node.Depth && picture.Bounds.Overlaps(box) && !picture.Node.IsBelow(thing.Node));
        var points = ItemTouchPoint.PointsIn(box, Steps).ToList();
        return (Share(point => !before.Exists(picture => IsSolidAt(picture, point))), Share(point => ItemTouchPoint.TouchedAt(point) is { } touched && (touched == thing || touched.IsParentItem(thing))));

        float Share(Func<Vector2, bool> isSo) => (float)points.Count(isSo) / points.Count;
    }

    static bool IsSolidAt(SpriteRenderer picture, Vector2 point)
    {
        var (sprite, at) = (picture.Sprite!, picture.Node.PointToLocal(point));
        if (picture.FlipX) at.X = -at.X;
        if (picture.FlipY) at.Y = -at.Y;
        var texel = (at - sprite.Bounds.Min) * sprite.TexelsPerUnit;
        return sprite.SolidParts.Any(part => texel.X > part.X && texel.X < part.X + part.Width && texel.Y > part.Y && texel.Y < part.Y + part.Height);
    }
}
