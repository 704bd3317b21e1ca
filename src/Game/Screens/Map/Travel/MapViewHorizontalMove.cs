namespace Brambletown.Game;

/// <summary>Does nothing: a drawing may name it.</summary>
public sealed class MapViewHorizontalMove : Component;
