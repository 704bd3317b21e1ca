namespace Brambletown.Game;

/// <summary>An item on a <see cref="SurfMachineItem"/>, and the holder that it sways with. Without a holder it lies still.</summary>
public sealed class SurfMachineTarget(BaseItem item, Node? box)
{
    /// <summary>Units to either side.</summary>
    public const float Reach = 0.3f;

    /// <summary>Radians a second.</summary>
    const float Speed = 2;

    public readonly BaseItem item = item;
    public readonly Node? box = box;
    float timer;

    public void RandomTimer() => timer = Chance.Range(0, MathF.Tau);

    public void Update(float time)
    {
        timer = (timer + Speed * time) % MathF.Tau;
        box.SetLocalX(Reach * MathF.Sin(timer));
        item.UpdateWaterLine();
    }
}
