namespace Brambletown.Game;

/// <summary>The basket at the end of a <see cref="FireEngineLiftMachineAItem"/>. It does nothing by itself.</summary>
public class FireEngineContainerBItem : BaseItem;
