namespace Brambletown.Game;

/// <summary>Whether there is room for a falling thing, and where in the world.</summary>
public readonly record struct PlacePointData(bool result, Vector2 position);
