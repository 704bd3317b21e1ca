namespace Brambletown.Game;

/// <summary>A part of the <see cref="ElementCreatorItem"/>. Once it is in there, no finger reaches it.</summary>
public class ElectricMachineItem : BaseItem;
