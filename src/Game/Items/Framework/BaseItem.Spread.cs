namespace Brambletown.Game;

// What machines hand out, and clothes that come off, come to lie side by side: six notes on one spot would look like one.
public partial class BaseItem
{
    /// <summary>From one to the next: a share of its width, up to a limit.</summary>
    const float SpreadStep = 0.4f, LongestSpreadStep = 0.35f;

    /// <summary>In which order the spots around the first one are tried, and those of what comes out at the side of a machine: away from it.</summary>
    static readonly int[] spreadAround = [1, -1, 2, -2, 3, -3, 4, -4], spreadAway = [1, 2, 3, 4, 5, 6, -1, -2, -3];

    /// <summary>Every other one lies this much nearer to the viewer, if the surface is that deep.</summary>
    const float SpreadDepth = 0.15f, JustAbove = 0.01f;

    /// <summary>It falls, and no finger has let it go: others of this sort are to be seen beside it.</summary>
    internal bool isHandedOut;

    /// <summary>The finger under which a maker has put it. If that lifts without having gone anywhere, it was only a tap.</summary>
    private protected TouchEventData? givenTo;

    /// <summary>Nobody chooses where it lands.</summary>
    private protected virtual bool IsHandedOut => archiveData.createParentIndex != "";

    /// <summary>Where that stands which it comes from. If it lands beside that, so do the others.</summary>
    private protected virtual float? MakerX => Scene.Instance.GetItem(archiveData.createParentIndex)?.GetPosition().X;

    /// <summary>Where it comes to rest, so that nobody vanishes and others of its sort are seen. False if there is no such spot.</summary>
    /// <inheritdoc cref="SpreadOut"/>
    bool FindSpot(ref Vector2 spot, BaseItem? platform, Func<Vector2, PlacePointData> findBelow)
    {
        if (platform is { TakesAway: true }) return true;
        var sight = new SpotInSight(this, platform, findBelow);
        spot = SpreadOut(spot, platform, findBelow);
        if (!sight.Find(ref spot)) return false;
        // What comes out behind something has come forward, all of it to the same spot.
        var beside = SpreadOut(spot, platform, findBelow);
        if (beside != spot && sight.Find(ref beside)) spot = beside;
        return true;
    }

    /// <summary>The nearest spot on the same surface where nothing lies that was made in play, and no clothes; the given one if all are taken.</summary>
    /// <param name="spot">Where it would land.</param>
    /// <param name="platform">On what; null for the ground.</param>
    /// <param name="findBelow">Finds the landing place below another point.</param>
    Vector2 SpreadOut(Vector2 spot, BaseItem? platform, Func<Vector2, PlacePointData> findBelow)
    {
        var step = MathF.Min(GetWidth() * SpreadStep, LongestSpreadStep);
        if (!isHandedOut || step <= 0 || IsFree(spot)) return spot;
        var fromMaker = spot.X - (MakerX ?? spot.X);
        var isBeside = MathF.Abs(fromMaker) > step;
        foreach (var number in isBeside ? spreadAway : spreadAround)
        {
            var (isFound, other) = findBelow(spot + new Vector2(number * MathF.CopySign(step, fromMaker), JustAbove));
            if (!isFound || MathF.Abs(other.Y - spot.Y) > SpreadDepth) continue;
            var nearer = other - new Vector2(0, SpreadDepth);
            if (number % 2 != 0 && findBelow(nearer) == new PlacePointData(true, nearer)) other = nearer;
            if (IsFree(other)) return other;
        }
        return spot;

        // Where it lies or will lie, its record says: the last one may still be falling.
        bool IsFree(Vector2 at) => !Scene.Instance.GetAllItem().Exists(item =>
            item != this && item.parentItem == platform && (item is Garment || item.archiveData.createParentIndex != "")
            && Vector2.Distance(item.SeenFromParent(at), new(item.archiveData.x, item.archiveData.y)) < step / 2);
    }
}
