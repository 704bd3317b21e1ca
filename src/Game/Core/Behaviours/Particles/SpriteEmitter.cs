namespace Brambletown.Game;

/// <summary>
/// Sends out copies of a hidden sprite, a few at a time. Those that have faded are used again, so a steady effect soon
/// stops making new ones. Each pair of settings is the range from which a value is taken by chance.
/// </summary>
public abstract partial class SpriteEmitter : Component
{
    /// <summary>Seconds between two emissions.</summary>
    public float emissionMinInterval, emissionMaxInterval;

    /// <summary>Particles in an emission, both included.</summary>
    public int emissionMinNum, emissionMaxNum;

    public float emissionMinSpeedX, emissionMaxSpeedX, emissionMinSpeedY, emissionMaxSpeedY;
    public float emissionMinScale, emissionMaxScale;
    public float minLifetime, maxLifetime;

    /// <summary>The first emission comes at once.</summary>
    public bool emissionWhenActive;

    readonly List<Particle> particles = [];
    float timer, emissionInterval;

    public override void OnBegin() => emissionInterval = emissionWhenActive ? 0 : RandomInterval();

    public override void Tick()
    {
        foreach (var particle in particles)
            if (particle.isActive) particle.Update(Clock.FrameTime);
        if ((timer += Clock.FrameTime) < emissionInterval) return;
        for (var left = Chance.Range(emissionMinNum, emissionMaxNum + 1); left > 0; left--)
        {
            GetParticleObject()?.Reset(
                new(Chance.Range(emissionMinSpeedX, emissionMaxSpeedX), Chance.Range(emissionMinSpeedY, emissionMaxSpeedY)),
                Chance.Range(emissionMinScale, emissionMaxScale), Chance.Range(minLifetime, maxLifetime));
        }
        (timer, emissionInterval) = (0, RandomInterval());
    }

    public override void OnDestroyed()
    {
        foreach (var particle in particles) particle.Destroy();
    }

    /// <summary>Null when there is nothing to copy.</summary>
    private protected abstract Particle? NewParticle();

    Particle? GetParticleObject()
    {
        foreach (var particle in particles)
            if (!particle.isActive) return particle;
        var made = NewParticle();
        if (made != null) particles.Add(made);
        return made;
    }

    float RandomInterval() => Chance.Range(emissionMinInterval, emissionMaxInterval);
}
