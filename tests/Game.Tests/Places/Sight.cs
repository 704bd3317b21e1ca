namespace Brambletown.Game.Tests;

/// <summary>How much of a thing is seen in a place, and whether a finger gets at it.</summary>
sealed class Sight(Scene scene)
{
    const int Steps = 5;

    readonly List<SpriteRenderer> pictures = [.. scene.GetAllItem().SelectMany(SolidPicturesOf)];

    /// <summary>Shares of its box.</summary>
    public (float Seen, float Touched) Of(BaseItem thing) => (SeenBehind(pictures, thing), ReachOf(thing));

    /// <summary>The share at which a finger gets at it, or at what it carries.</summary>
    public static float ReachOf(BaseItem thing) =>
        ShareOf(thing, point => ItemTouchPoint.TouchedAt(point) is { } touched && (touched == thing || touched.IsParentItem(thing)));

    /// <summary>The share that is seen of what lies in a piece of furniture, whatever else is there.</summary>
    public static float In(BaseItem furniture, BaseItem thing) => SeenBehind(SolidPicturesOf(furniture), thing);

    static float SeenBehind(IEnumerable<SpriteRenderer> pictures, BaseItem thing)
    {
        var box = thing.coll!.Bounds;
        var before = pictures.Where(picture => picture.Node.Depth < thing.Node.Depth && picture.Bounds.Overlaps(box) && !picture.Node.IsBelow(thing.Node)).ToList();
        return ShareOf(thing, point => !before.Exists(picture => IsSolidAt(picture, point)));
    }

    static float ShareOf(BaseItem thing, Func<Vector2, bool> isSo) =>
        (float)ItemTouchPoint.PointsIn(thing.coll!.Bounds, Steps).Count(isSo) / (Steps * Steps);

    /// <summary>Those with parts that nothing shines through.</summary>
    static IEnumerable<SpriteRenderer> SolidPicturesOf(BaseItem item) =>
        ItemTouchPoint.PartsOf<SpriteRenderer>(item).Where(picture => picture.Sprite?.SolidParts.Length > 0 && picture.Color.A == 1);

    static bool IsSolidAt(SpriteRenderer picture, Vector2 point)
    {
        var (sprite, at) = (picture.Sprite!, picture.Node.PointToLocal(point));
        if (picture.FlipX) at.X = -at.X;
        if (picture.FlipY) at.Y = -at.Y;
        var texel = (at - sprite.Bounds.Min) * sprite.TexelsPerUnit;
        return sprite.SolidParts.Any(part => texel.X > part.X && texel.X < part.X + part.Width && texel.Y > part.Y && texel.Y < part.Y + part.Height);
    }
}
