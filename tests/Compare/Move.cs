namespace Brambletown.Compare;

/// <summary>Something that a finger has taken to somewhere, and what came of it.</summary>
/// <param name="Name">What went to whom. Both versions know the move by it and by its kind.</param>
/// <param name="End">Who or what has it now.</param>
/// <param name="HasWorked">It went where it was meant to go.</param>
/// <param name="Seen">The share of it that a player sees; 0 where no finger gets at it.</param>
/// <param name="Cover">What hides most of the rest.</param>
/// <param name="Aside">How far to the left or right of where it was let go it came to rest.</param>
/// <param name="Steps">The same as a playtest.</param>
sealed record Move(string Kind, string Name, string End, bool HasWorked, float Seen, string? Cover, float X, float Y, float Aside, string Steps);
