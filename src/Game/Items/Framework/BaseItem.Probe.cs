namespace Brambletown.Game;

// Looks around for a spot where there is room: first below, then to the sides and above.
public partial class BaseItem
{
    const float ProbeLength = 20;

    /// <summary>Just below an area where nothing may stand.</summary>
    const float StopAreaGap = 0.001f;

    /// <summary>Straight down, then in steps of ten degrees to both sides; straight up and the same there; left and right.</summary>
    public static readonly Vector2[] checkDirs = MakeCheckDirs();

    static Vector2[] MakeCheckDirs()
    {
        var dirs = new List<Vector2>();
        foreach (var y in new[] { -1, 1 })
        {
            dirs.Add(new(0, y));
            for (var degrees = 10; degrees <= 80; degrees += 10)
            {
                var (sin, cos) = MathF.SinCos(degrees * MathF.PI / 180);
                var (across, along) = (MathF.Round(sin, 4), MathF.Round(cos, 4));
                dirs.Add(new(across, along * y));
                dirs.Add(new(-across, along * y));
            }
        }
        return [.. dirs, new(-1, 0), new(1, 0)];
    }

    PlacePointData FindSurface(Vector2 startPoint, BaseItem platform, Node area) =>
        CheckPlatform(startPoint, LayerConst.PLATFORM, platform, area, platform.itemData.checkDirType == 0 ? 1 : 0,
            calPlacePoint: true, CalculatePlaceAngle(platform), ignoreStopPA: false);

    /// <summary>Looks for the first spot where the item can stand.</summary>
    /// <param name="startPoint">Where to look from, in the world.</param>
    /// <param name="layer">What to stand on: the ground or the surfaces of platforms.</param>
    /// <param name="item">Whose surfaces they are, if they are somebody's.</param>
    /// <param name="parent">Only colliders right below this node count; left out, all of them.</param>
    /// <param name="checkDir">2 looks straight down, 1 to all sides below, anything else all around.</param>
    /// <param name="calPlacePoint">Whether the whole item has to have room, and not only its middle.</param>
    /// <param name="placeAngle">The angle at which it would rest.</param>
    /// <param name="ignoreStopPA">Also where other things let nothing stand.</param>
    public PlacePointData CheckPlatform(Vector2 startPoint, int layer, BaseItem? item, Node? parent, int checkDir, bool calPlacePoint, int placeAngle, bool ignoreStopPA)
    {
        var judged = new HashSet<Collider>();
        var hits = new List<Hit>();
        var dirs = checkDir switch { 2 => 1, 1 => 17, _ => checkDirs.Length };
        foreach (var dir in checkDirs.AsSpan(0, dirs))
        {
            Hits.AllOnRay(startPoint, dir, ProbeLength, layer, hits);
            foreach (var hit in hits)
            {
                var surface = hit.Collider;
                if (!judged.Add(surface) || parent != null && surface.Node.Parent != parent) continue;
                var point = hit.Point;
                if (!ignoreStopPA && !LeaveStopPlaceAreas(ref point, surface, item)) continue;
                if (!calPlacePoint || FitOn(surface, ref point, placeAngle)) return new(true, point);
            }
        }
        return default;
    }

    /// <summary>Moves the point below what stands before the surface and lets nothing be seen there. False if that leads off the surface.</summary>
    bool LeaveStopPlaceAreas(ref Vector2 point, Collider surface, BaseItem? platform)
    {
        var passed = new List<Collider>();
        while (FindStopPlaceArea(point, passed) is { } stop && stop.item != platform)
        {
            if (platform != null && stop.item.Node.Depth >= surface.Node.Depth) break;
            passed.Add(stop.coll);
            point.Y = stop.coll.Bounds.Min.Y - StopAreaGap;
            if (!surface.Contains(point)) return false;
        }
        return true;
    }

    /// <summary>The nearest area at that point where such a thing can't stand. Its own ones, and those of what it carries, move along with it.</summary>
    ColliderData? FindStopPlaceArea(Vector2 point, List<Collider> passed)
    {
        var name = IsScriptType(ItemScriptTypeConst.CHARACTER) ? "StopCPA" : "StopIPA";
        foreach (var area in Hits.AllAt(point, LayerConst.TOLU))
        {
            if (passed.Contains(area) || area.Node.Name != name || OwnerOfModel(area) is not { } owner) continue;
            if (owner != this && !ContainsChild(owner)) return new(area, owner);
        }
        return null;
    }

    /// <summary>Moves the point so that nothing hangs over the edge. False if the surface is too narrow, or behind the glass of a counter, where nobody climbs.</summary>
    bool FitOn(Collider surface, ref Vector2 point, int placeAngle)
    {
        if (coll == null) return true;
        var name = surface.Node.Name;
        if (name == "ThingsOnly" && IsCharacter()) return false;
        // Things may reach beyond the surface on which they are put: over a slanting edge, or under a blanket.
        if (surface.Node.Find("PlaceBorder")?.GetComponent<BoxCollider>() is { } border) return FitInto(border, ref point, true, true, placeAngle);
        if (surface is not BoxCollider box) return true;
        if (surface.Node.Layer != LayerConst.GROUND) return FitInto(box, ref point, true, true, placeAngle);
        // The ground says in its name at which ends it has an edge.
        var hasBoth = name.EndsWith("_LR", StringComparison.Ordinal);
        var hasLeft = hasBoth || name.EndsWith("_L", StringComparison.Ordinal);
        var hasRight = hasBoth || name.EndsWith("_R", StringComparison.Ordinal);
        return !hasLeft && !hasRight || FitInto(box, ref point, hasLeft, hasRight, placeAngle);
    }

    bool FitInto(BoxCollider border, ref Vector2 point, bool checkLeft, bool checkRight, int placeAngle)
    {
        var room = border.Size.X * MathF.Abs(border.Node.Scale.X);
        var size = coll!.Size * RestingScale;
        if (room < size.X) return false;
        var lies = placeAngle != 0 && size.Y <= room;
        // Too long to lie there: it stands.
        if (placeAngle != 0 && !lies) forceStand = true;
        var box = RestingBoxAt(point, lies);
        var start = border.Node.Position.X - room / 2 + border.Offset.X * border.Node.Scale.X;
        if (box.Min.X < start && checkLeft) point.X += start - box.Min.X;
        else if (box.Max.X > start + room && checkRight) point.X -= box.Max.X - start - room;
        return true;
    }
}
