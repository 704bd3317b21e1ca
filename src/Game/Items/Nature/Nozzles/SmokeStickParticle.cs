namespace Brambletown.Game;

/// <summary>A puff, which grows over the first half of its life.</summary>
public sealed class SmokeStickParticle(Node node) : NozzleParticle(node)
{
    protected override void Show(float age, float alpha) => ShowGrowing(age, alpha, grownAt: 0.5f);
}
