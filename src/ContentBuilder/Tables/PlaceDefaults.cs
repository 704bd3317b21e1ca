namespace Brambletown.ContentBuilder;

/// <summary>
/// What nearly all rows mean that take things: these are let go over one of its areas, look all around for a place to stand, and
/// are drawn before it. So a row needn't say that. If it gives one of the three fields, the others mean what they mean elsewhere.
/// </summary>
static class PlaceDefaults
{
    static readonly string[] fields = [nameof(ItemData.placeSortType), nameof(ItemData.placeCheckType), nameof(ItemData.checkDirType)];

    /// <param name="tookThings">Already before its own fields were read: then it has all this of the row that it is like.</param>
    public static void Complete(ItemData item, HashSet<string> given, bool tookThings)
    {
        if (tookThings || !TakesThings(item) || given.Overlaps(fields)) return;
        (item.placeSortType, item.placeCheckType, item.checkDirType) = (DepthType.Ahead, 1, 1);
    }

    public static bool TakesThings(object row) => row is ItemData { canPlaceTypes.Length: > 0 };
}
