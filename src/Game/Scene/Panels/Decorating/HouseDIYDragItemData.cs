namespace Brambletown.Game;

/// <summary>A decoration on its way through the house, and the finger that holds it.</summary>
public readonly record struct HouseDIYDragItemData(BaseItem item, TouchEventData touchEvtData);
