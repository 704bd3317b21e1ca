namespace Brambletown.Game;

/// <summary>The machine that a <see cref="GashaponItem"/> belongs to. It does only what its row says, as any item.</summary>
public class GashaponMachineItem : BaseItem;
