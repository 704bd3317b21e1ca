namespace Brambletown.Engine;

/// <summary>Where a ray met a collider.</summary>
public readonly record struct Hit(Collider Collider, Vector2 Point, float Distance);

/// <summary>
/// What lies where, at this very moment. Hidden and disabled colliders are left out. Colliders come nearest to the
/// viewer first (smallest world z), then the older one first; on a ray the distance counts before that.
/// Forms that take a list empty and fill it; keep one for what happens every frame.
/// </summary>
public static class Hits
{
    static Contacts Contacts => Host.Current.Contacts;

    /// <summary>The first collider at a point.</summary>
    public static Collider? At(Vector2 point, Layers layers) => Contacts.FirstAt(point, layers);

    public static List<Collider> AllAt(Vector2 point, Layers layers)
    {
        var found = new List<Collider>();
        AllAt(point, layers, found);
        return found;
    }

    public static void AllAt(Vector2 point, Layers layers, List<Collider> found) => Contacts.FindAt(point, layers, found);

    /// <summary>All colliders that a box overlaps or touches; the angle in degrees, counter-clockwise.</summary>
    public static List<Collider> InBox(Vector2 center, Vector2 size, float angle, Layers layers)
    {
        var found = new List<Collider>();
        InBox(center, size, angle, layers, found);
        return found;
    }

    public static void InBox(Vector2 center, Vector2 size, float angle, Layers layers, List<Collider> found) =>
        Contacts.FindInBox(center, size, angle, layers, found);

    /// <summary>All colliders that a circle overlaps or touches.</summary>
    public static List<Collider> InCircle(Vector2 center, float radius, Layers layers)
    {
        var found = new List<Collider>();
        InCircle(center, radius, layers, found);
        return found;
    }

    public static void InCircle(Vector2 center, float radius, Layers layers, List<Collider> found) =>
        Contacts.FindInCircle(center, radius, layers, found);

    /// <summary>
    /// The first collider that a ray meets. One that contains the start is met there; without a direction these are all.
    /// </summary>
    public static Hit? Ray(Vector2 origin, Vector2 direction, float length, Layers layers) =>
        Contacts.FirstOnRay(origin, direction, length, layers);

    /// <summary>Everything that a ray meets, once each, nearest first.</summary>
    public static List<Hit> AllOnRay(Vector2 origin, Vector2 direction, float length, Layers layers)
    {
        var found = new List<Hit>();
        AllOnRay(origin, direction, length, layers, found);
        return found;
    }

    public static void AllOnRay(Vector2 origin, Vector2 direction, float length, Layers layers, List<Hit> found) =>
        Contacts.FindOnRay(origin, direction, length, layers, found);
}
