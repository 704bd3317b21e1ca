using System.Numerics;
using Brambletown.Game;

namespace Brambletown.TestKit;

/// <summary>See by the pixels of all that is drawn. The game itself goes by colliders, and takes a cup behind a sleeve for half seen.</summary>
public static class Eyes
{
    /// <summary>So many points across and up are looked at, and every so many pixels of a page are kept.</summary>
    const int Steps = 14, Grain = 4;

    /// <summary>From here on nothing shines through.</summary>
    const float Solid = 0.6f;

    /// <summary>Of somebody's head so much has to be seen.</summary>
    const float EnoughOfHead = 0.15f;

    static readonly Dictionary<string, byte[]> pages = [];

    /// <summary>The share of an item that a player sees, and what covers most of the rest.</summary>
    public static (float Share, string? Cover) See(BaseItem item)
    {
        var pictures = ItemTouchPoint.PartsOf<Renderer>(item).Where(look => look is SpriteRenderer or SkeletalAnimation)
            .Select(look => look.Bounds).Where(bounds => bounds.Size != Vector2.Zero).ToList();
        if (pictures.Count == 0) return (1, null);
        var box = pictures.Aggregate((all, one) => all.Join(one));
        var points = ItemTouchPoint.PointsIn(box, Steps).Select(at => (At: at, IsOwn: false, IsHead: false, Cover: (string?)null)).ToArray();
        var head = (item as CharacterItem)?.head?.transform;
        // From far to near.
        foreach (var look in Host.Current.Drawing.Scene)
        {
            if (look.IsMasked || !look.Bounds.Overlaps(box) || IsOnPanel(look.Node)) continue;
            var owner = look.Node.GetComponentAbove<BaseItem>();
            var isOwn = owner != null && (owner == item || owner.IsParentItem(item));
            var isHead = isOwn && head != null && look.Node.IsBelow(head);
            foreach (ref var point in points.AsSpan())
                if ((isOwn || point.IsOwn) && IsSolid(look, point.At))
                    point = isOwn ? (point.At, true, isHead, null) : point with { Cover = owner?.itemData.id ?? look.Node.Name };
        }
        var own = points.Where(point => point.IsOwn).ToList();
        var cover = own.Select(point => point.Cover).OfType<string>().GroupBy(name => name).MaxBy(name => name.Count())?.Key;
        return (ShareOf(own.FindAll(point => point.IsHead)) < EnoughOfHead ? 0 : ShareOf(own), cover);

        static float ShareOf(List<(Vector2, bool, bool, string? Cover)> all) => all.Count == 0 ? 1 : (float)all.Count(point => point.Cover == null) / all.Count;
    }

    /// <summary>The item that a player sees there; null if it is the backdrop.</summary>
    public static BaseItem? FindAt(Vector2 point)
    {
        BaseItem? nearest = null;
        foreach (var look in Host.Current.Drawing.Scene)
            if (!look.IsMasked && !IsOnPanel(look.Node) && IsSolid(look, point)) nearest = look.Node.GetComponentAbove<BaseItem>();
        return nearest;
    }

    /// <summary>Whether it is drawn there, whatever lies before it.</summary>
    public static bool IsDrawnAt(BaseItem item, Vector2 point) => ItemTouchPoint.PartsOf<Renderer>(item).Any(look => IsSolid(look, point));

    /// <summary>Those at the edge of the view can be slid away.</summary>
    static bool IsOnPanel(Node? node) => node != null && (node.Name is "StorageBox" or "ExpressionBox" or "HouseDIYBox" || IsOnPanel(node.Parent));

    static bool IsSolid(Renderer look, Vector2 point)
    {
        if (look.Color.A <= Solid || !look.Bounds.Contains(point)) return false;
        if (look is SpriteRenderer { Sprite: { } sprite } picture)
            return IsSolid(sprite, look.Node.PointToLocal(point) * new Vector2(picture.FlipX ? -1 : 1, picture.FlipY ? -1 : 1));
        // Another renderer may draw a part of a figure, at another depth.
        if ((look as SkeletalAnimation ?? (look as SkeletonPartsRenderer)?.Figure) is not { Data: { } data, Skeleton: { } skeleton } figure) return false;
        var at = figure.Node.PointToLocal(point);
        for (var i = 0; i < data.parts.Count; i++)
            if (data.parts[i].sprite is { } part && skeleton.ColorOf(i).A > Solid && figure.RendererOf(data.parts[i]) == look
                && Matrix3x2.Invert(skeleton.PlaceOf(data.parts[i].bone), out var back) && IsSolid(part, Vector2.Transform(at, back))) return true;
        return false;
    }

    static bool IsSolid(Sprite sprite, Vector2 at)
    {
        if (!sprite.Bounds.Contains(at)) return false;
        var page = sprite.Texture;
        // What is painted in play has no page.
        if (page.Name == "" || !page.IsPacked) return true;
        if (!pages.TryGetValue(page.Name, out var alphas)) pages[page.Name] = alphas = AlphasOf(page);
        var texel = (at - sprite.Bounds.Min) * sprite.TexelsPerUnit + new Vector2(sprite.Rect.X, sprite.Rect.Y);
        var i = (page.Height - 1 - (int)texel.Y) / Grain * WidthOf(page) + (int)texel.X / Grain;
        return i >= 0 && i < alphas.Length && alphas[i] > Solid * byte.MaxValue;
    }

    static int WidthOf(Texture page) => (page.Width + Grain - 1) / Grain;

    static byte[] AlphasOf(Texture page)
    {
        var (row, alphas) = (new byte[page.Width * 4], new List<byte>());
        using var rows = page.OpenPacked();
        for (var y = 0; y < page.Height; y++)
        {
            rows.ReadExactly(row);
            for (var x = 0; y % Grain == 0 && x < page.Width; x += Grain) alphas.Add(row[x * 4 + 3]);
        }
        return [.. alphas];
    }
}
