namespace Brambletown.Game;

// Whoever is put down stays in sight: behind something larger nobody would find them again.
public partial class BaseItem
{
    /// <summary>So many points across and up an item are looked at.</summary>
    const int SightSteps = 5;

    /// <summary>So many of them have to be free. Of people a head is enough, as behind a table.</summary>
    const int FewestSeen = 13, FewestSeenOfPeople = 8;

    const float JustBefore = 0.01f;

    /// <summary>From one spot to the next beside somebody, in widths; and how much of somebody may be covered.</summary>
    const float StepAside = 0.33f, MostCovered = 0.7f;

    static readonly int[] stepsAside = [0, 1, -1, 2, -2];

    /// <summary>
    /// It could be taken along, but stands behind what stays there, and that gets every finger. Nobody comes to rest there any more, but
    /// in towns of older versions some did. What can be pushed or shovelled away hides nothing for ever.
    /// </summary>
    internal bool IsShutOff =>
        coll != null && CanDrag() && ParentIsGround() && !InStorageBox() && Node.IsShown
        && ItemTouchPoint.PointsIn(coll.Bounds, SightSteps).All(point =>
            ItemTouchPoint.TouchedAt(point) is { rail: null } first and not RubbishItem && !first.CanDrag());

    /// <summary>Comes to stand before whatever shuts it off.</summary>
    internal void ComeOut()
    {
        ReleaseFromParent();
        DropDown(GetPosition().XY, needCheckPlatform: false);
        // At once, so that the next one sees who stands there.
        StopMoveAnim();
        SetLocalPosition(archiveData.x, archiveData.y);
    }

    /// <summary>The spot, or the nearest one before whatever would hide the item there. It goes aside where it would hide that in turn.</summary>
    /// <param name="spot">Where it would land.</param>
    /// <param name="platform">What lies on the ground as a part of it, such as a pitch; null for the ground itself.</param>
    /// <param name="findBelow">Finds the landing place below another point.</param>
    Vector2 ComeIntoSight(Vector2 spot, BaseItem? platform, Func<Vector2, PlacePointData> findBelow)
    {
        if (coll == null || FindCover(spot, platform) == null) return spot;
        Vector2? hiding = null;
        foreach (var steps in stepsAside)
        {
            var beside = steps == 0 ? spot : FindSpot(spot + new Vector2(steps * StepAside * GetWidth(), 0), platform, findBelow);
            if (beside == null || ComeForward(beside.Value, platform, findBelow) is not { } found) continue;
            if (!Hides(found, platform)) return found;
            hiding ??= found;
        }
        return hiding ?? spot;
    }

    /// <summary>The nearest spot before all that would hide it. Null if the surface ends before that.</summary>
    Vector2? ComeForward(Vector2 spot, BaseItem? platform, Func<Vector2, PlacePointData> findBelow)
    {
        while (FindCover(spot, platform) is { } cover)
        {
            var before = spot with { Y = spot.Y + cover.archiveData.y - cover.SeenFromParent(spot).Y - JustBefore };
            if (FindSpot(before, platform, findBelow) is not { } found || found.Y >= spot.Y) return null;
            spot = found;
        }
        return spot;
    }

    /// <summary>The spot itself, or on the ground the one before the furniture that stands there. Null if there is none.</summary>
    static Vector2? FindSpot(Vector2 wanted, BaseItem? platform, Func<Vector2, PlacePointData> findBelow)
    {
        if (findBelow(wanted + new Vector2(0, JustBefore / 2)) is not { result: true, position: var found }) return null;
        if (Vector2.Distance(found, wanted) < JustBefore) return wanted;
        return platform == null && found.Y < wanted.Y && MathF.Abs(found.X - wanted.X) < JustBefore ? found : null;
    }

    /// <summary>The farthest of those that stand before the item there, if they leave too little of it to be seen and touched.</summary>
    BaseItem? FindCover(Vector2 spot, BaseItem? platform)
    {
        var (free, fewest) = (0, IsCharacter() ? FewestSeenOfPeople : FewestSeen);
        BaseItem? farthest = null;
        foreach (var point in ItemTouchPoint.PointsIn(BoxAt(spot), SightSteps))
        {
            var isFree = true;
            foreach (var hit in Hits.AllAt(point, LayerConst.ITEM))
            {
                if (OwnerOfModel(hit) is not { IsSeenThrough: false } owner || owner.FindOn(platform) is not { } other) continue;
                if (!other.StandsBefore(spot, platform) || !CanBeHiddenBy(other)) continue;
                isFree = false;
                if (farthest == null || other.archiveData.y > farthest.archiveData.y) farthest = other;
            }
            if (isFree && ++free == fewest) return null;
        }
        return farthest;
    }

    /// <summary>Notes are put onto notes, and before the machine that is handing it out a thing would cover the buttons.</summary>
    bool CanBeHiddenBy(BaseItem other) =>
        other != this && (IsCharacter() || other.itemData.id != itemData.id && !(isHandedOut && other.archiveData.index == archiveData.createParentIndex));

    /// <summary>Of those that are equally high, what comes onto a platform is the nearest. On the ground it keeps its turn.</summary>
    bool StandsBefore(Vector2 spot, BaseItem? platform)
    {
        var above = MathF.Round(SeenFromParent(spot).Y, 3) - MathF.Round(archiveData.y, 3);
        return !depthSystem.IsSeated && (above > 0 || above == 0 && platform == null);
    }

    /// <summary>Whether it would stand before something that is hardly larger and can be moved.</summary>
    bool Hides(Vector2 spot, BaseItem? platform)
    {
        var box = BoxAt(spot);
        return Hits.InBox(box.Center, box.Size, 0, LayerConst.ITEM).Exists(hit =>
            OwnerOfModel(hit)?.FindOn(platform) is { coll: not null } other && other != this && other.CanDrag() && !other.StandsBefore(spot, platform)
            && Covers(other.coll.Bounds));

        bool Covers(Rect other)
        {
            var (part, whole) = (other.Cut(box).Size, other.Size);
            return part.X * part.Y > MostCovered * whole.X * whole.Y;
        }
    }

    /// <summary>A net keeps neither eyes nor fingers from what is behind it, unless it wants to be touched.</summary>
    bool IsSeenThrough => !CanTouch() && model?.Find("SeeThrough") != null;

    /// <summary>The item, or what carries it: whatever stands on the platform itself. Null if none does, or if a finger is just carrying it past.</summary>
    BaseItem? FindOn(BaseItem? platform)
    {
        var item = this;
        while (item != null && item.parentItem != platform) item = item.parentItem;
        return item is { isDrag: false } && item.GetLayer() == GameConst.LAYER_SCENE ? item : null;
    }

    /// <summary>Where its box is once it rests there.</summary>
    Rect BoxAt(Vector2 spot)
    {
        var scale = RestingScale;
        var size = coll!.Size * scale;
        if (itemData.normalAngle != 0) return new(spot - new Vector2(size.Y / 2, 0), spot + new Vector2(size.Y / 2, size.X));
        var offset = (coll.Offset + new Vector2(originalModelOffsetX, originalModelOffsetY)) * scale;
        if (model!.Scale.X < 0) offset.X = -offset.X;
        return Rect.Around(spot + offset, size);
    }
}
