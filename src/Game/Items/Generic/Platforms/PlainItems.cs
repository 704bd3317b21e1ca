namespace Brambletown.Game;

/// <summary>An item that only holds a depth for others. It does what every item does.</summary>
public class ZNullItem : BaseItem;

/// <summary>An island. It does what every item does.</summary>
public class IslandItem : BaseItem;

/// <summary>The door of an island. It does what every item does.</summary>
public class IslandDoorItem : BaseItem;
