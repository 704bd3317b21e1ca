namespace Brambletown.Game.Tests;

static class Carried
{
    /// <summary>It rides on a belt or a ring, or on something that does, and so never stays where it was put.</summary>
    public static bool IsCarriedAlong(this BaseItem item) =>
        item.parentItem is { } parent && (parent is BeltItem or ConveyorCItem or SushiOrbitItem or OrbitItem || parent.IsCarriedAlong());
}
