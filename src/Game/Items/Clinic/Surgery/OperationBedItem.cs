namespace Brambletown.Game;

/// <summary>The bed below the <see cref="OperationDisplayerItem"/>. Its row says how somebody lies on it; it does nothing by itself.</summary>
public class OperationBedItem : BaseItem;
