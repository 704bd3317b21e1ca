namespace Brambletown.Game;

/// <summary>A place in the mixer that an item borrows for its own sounds.</summary>
public sealed class AudioPlayer;
