namespace Brambletown.Game;

/// <summary>Something that flies, but only in its drawing: it behaves like any other item.</summary>
public class FlyItemAItem : BaseItem;
