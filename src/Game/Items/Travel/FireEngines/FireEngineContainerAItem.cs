namespace Brambletown.Game;

/// <summary>The basket that a <see cref="FireEngineMoveSwitchItem"/> moves sideways. It does nothing by itself.</summary>
public class FireEngineContainerAItem : BaseItem;
