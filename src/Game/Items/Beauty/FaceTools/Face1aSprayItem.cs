namespace Brambletown.Game;

/// <summary>A bottle of face spray, which is only carried about.</summary>
public class Face1aSprayItem : BaseItem;
