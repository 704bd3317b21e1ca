namespace Brambletown.Game;

/// <summary>A child. Most children are plain <see cref="CharacterItem"/>s whose row says so.</summary>
public class ChildItem : CharacterItem;
