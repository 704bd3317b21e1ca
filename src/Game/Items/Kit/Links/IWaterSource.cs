namespace Brambletown.Game;

/// <summary>
/// The owner of a <c>WaterOutlet</c> slot that wants to know what is held under it: a tap, a dispenser, a juicer. What it
/// pours has its <see cref="BaseItem.GetBodyColor"/>.
/// </summary>
public interface IWaterSource
{
    /// <summary>Whether what it pours is hot. Null, as from a juicer, leaves a cup as hot or cold as it is.</summary>
    bool? IsHot => null;

    /// <summary>Called when a vessel comes under the outlet, perhaps more than once.</summary>
    void AddTargetItem(BaseItem item);

    /// <summary>Called when it has left, was let go or is removed.</summary>
    void RemoveTargetItem(BaseItem item);
}
