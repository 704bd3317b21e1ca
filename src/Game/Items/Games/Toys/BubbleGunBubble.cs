namespace Brambletown.Game;

/// <summary>A soap bubble of any size, which rises ever faster.</summary>
public sealed class BubbleGunBubble(Node node) : NozzleParticle(node)
{
    public override void Reset(Vector3 start, float angle, float pace, float seconds)
    {
        base.Reset(start, angle, pace, seconds);
        Node.SetLocalScaleXY(Chance.Range(0.4f, 0.8f));
    }

    /// <summary>It doesn't fade: it bursts.</summary>
    protected override void Show(float age, float alpha) { }
}
