namespace Brambletown.ContentBuilder;

/// <summary>
/// Gives the decorations of a pack the heights between which they keep, so that a tapped one finds its floor or its wall. All
/// rooms of all houses have the same: <c>docs/content/houses.md</c>. What the row says itself is left alone.
/// </summary>
static class DecorationHeights
{
    /// <summary>In units from the bottom of the view.</summary>
    const float FloorLow = 0.15f, FloorHigh = 1.93f, WallLow = 2.05f, Ceiling = 10.1f;

    /// <summary>
    /// A drawing with such a point hangs from the ceiling: its item stands on the floor, and its picture goes up and down with
    /// it, as far as the finger does. What is named "Rope" in it reaches up to the ceiling from everywhere.
    /// </summary>
    const string RopePoint = "DIYRopePoint", Rope = "Rope";

    /// <summary>Low enough to be seen below whatever adorns the ceiling.</summary>
    const float HighestHook = 9.5f, RopeLength = 2.7f;

    public static void Write(PlacedRow placed, Figure drawing)
    {
        var row = (ItemData)placed.Row;
        if (row.diyType == ItemData.DIY_TYPE.NULL || placed.Given.Contains(nameof(row.hadDIYTransRange))) return;
        var (above, below) = Reach(drawing);
        row.hadDIYTransRange = true;
        (row.diyTransWorldMinY, row.diyTransWorldMaxY) = row.diyType switch
        {
            ItemData.DIY_TYPE.FLOOR => Between(FloorLow, FloorHigh, below, above),
            ItemData.DIY_TYPE.WALL => Between(WallLow, Ceiling, below, above),
            // A curtain may reach down to the floor.
            ItemData.DIY_TYPE.WALL_FRONT => Between(WallLow, Ceiling, Math.Max(below - WallLow + FloorHigh, 0), above),
            _ => (FloorLow, FloorHigh),
        };
        var model = drawing.Figures.First(figure => figure.Name == ItemDrawings.Model);
        if (row.diyType == ItemData.DIY_TYPE.GROUND && model.Figures.Any(part => part.Name == RopePoint)) HangUp(row, model);
    }

    static void HangUp(ItemData row, Figure model)
    {
        row.dragType = 1;
        row.hadDIYModelRange = true;
        (row.diyModelWorldMinY, row.diyModelWorldMaxY) = (FloorLow, FloorHigh);
        (row.diyModelMinY, row.diyModelMaxY) = (HighestHook - (FloorHigh - FloorLow), HighestHook);
        if (model.Figures.Any(part => part.Name == Rope)) (row.diyRopeNames, row.diyRopeLens) = ([Rope], [RopeLength]);
    }

    /// <summary>Where its 0,0 may be for all of it to lie between two heights. What is too high for that stays in their middle.</summary>
    static (float, float) Between(float low, float high, float below, float above) =>
        (low + below, high - above) is var (lowest, highest) && lowest <= highest ? (lowest, highest) : ((lowest + highest) / 2, (lowest + highest) / 2);

    /// <summary>How far it reaches above and below its 0,0: as its viewBox says, for nothing is painted here.</summary>
    static (float Above, float Below) Reach(Figure drawing)
    {
        if (Placement.Numbers(drawing.Source.Get("viewBox") ?? "") is not [_, var top, _, var height]) return (0, 0);
        var origin = Placement.Numbers(drawing["origin"] ?? "") is [_, var y] ? y : 0;
        return (Math.Max(origin - top, 0) / Painter.PixelsPerUnit, Math.Max(top + height - origin, 0) / Painter.PixelsPerUnit);
    }
}
