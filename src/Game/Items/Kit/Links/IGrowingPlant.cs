namespace Brambletown.Game;

/// <summary>A plant that grows when a can or a sprinkler waters it.</summary>
public interface IGrowingPlant
{
    bool CanGrowUp();

    /// <returns>The plant in its next stage, which may be another item; none if it hasn't grown.</returns>
    BaseItem? GrowUp();
}
