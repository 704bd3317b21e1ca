namespace Brambletown.Game;

/// <summary>What a doll remembers of one of its parts.</summary>
/// <param name="Number">Picks the picture; 0 or less for no part.</param>
/// <param name="ItemId">The loose item that it becomes again; empty for none.</param>
/// <param name="OffsetX">Shifts a head or legs sideways.</param>
public readonly record struct DollPart(int Number, string ItemId, float OffsetX);
