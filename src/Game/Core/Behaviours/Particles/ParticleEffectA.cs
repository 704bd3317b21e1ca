namespace Brambletown.Game;

/// <summary>A <see cref="SpriteEmitter"/> whose particles stay behind when it is carried, and rise ever faster, like smoke.</summary>
public sealed class ParticleEffectA : SpriteEmitter
{
    /// <summary>What each particle is a copy of.</summary>
    public Node? obj;

    private protected override Particle? NewParticle() => obj.IsAlive() ? new ParticleObjectA(obj.Copy(), this) : null;

    sealed class ParticleObjectA(Node node, ParticleEffectA efc) : Particle(node)
    {
        protected override float accY => 0.02f;

        protected override (float, float) Fades(float lifetime) => (0.4f * lifetime, 0.7f * lifetime);

        protected override void PlaceAtStart() => Node.SetXYZ(efc.Node.Position);
    }
}
