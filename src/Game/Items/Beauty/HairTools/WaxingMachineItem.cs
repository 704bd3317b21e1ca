namespace Brambletown.Game;

/// <summary>A waxing tool, which shakes hard while it is dragged.</summary>
public class WaxingMachineItem : DragShakeItem
{
    protected override float Tremor => 0.04f;
}
