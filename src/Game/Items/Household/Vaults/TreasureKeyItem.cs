namespace Brambletown.Game;

/// <summary>A key of a vault. It does what any item does: a <see cref="TreasureKeyBoxAItem"/> knows it by its id.</summary>
public class TreasureKeyItem : BaseItem;
