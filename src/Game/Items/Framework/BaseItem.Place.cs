namespace Brambletown.Game;

// Where a thing that was let go comes to rest.
public partial class BaseItem
{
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

    /// <summary>Lets it fall from a point onto whatever is below.</summary>
    /// <param name="position">Where it is let go.</param>
    /// <param name="needCheckPlatform">Without it only ground counts, no furniture.</param>
    /// <param name="checkAmount">How often it was tried already; after ten times it falls to the floor.</param>
    /// <param name="platforms">What to try first; left out, whatever is at that point.</param>
    /// <param name="needUpdateState">Sorts and turns it at once, where no drag does it afterwards.</param>
    public bool DropDown(Vector2 position, bool needCheckPlatform, int checkAmount, List<ColliderData>? platforms, bool needUpdateState) => true;

    /// <summary>The angle at which it would stand there, to find room for it.</summary>
    public int CalculatePlaceAngle(BaseItem parentItem) => 0;

    /// <summary>Starts a fall from a point of the world.</summary>
    public void FreeFallLocalPoint(Vector2 startPoint, Vector2 endPoint, bool rebound, bool needCalEndPoint)
    {
    }

    public void FreeFallLocalPoint(BaseItem parent, Vector2 pos)
    {
    }
}
