namespace Brambletown.Game;

/// <summary>A flake of any size, which slowly begins to sink.</summary>
public sealed class SnowMachineParticle(Node node) : NozzleParticle(node)
{
    public override void Reset(Vector3 start, float angle, float pace, float seconds)
    {
        base.Reset(start, angle, pace, seconds);
        accY = Chance.Range(-0.12f, -0.08f);
        Node.SetLocalScaleXY(Chance.Range(0.4f, 1));
    }
}
