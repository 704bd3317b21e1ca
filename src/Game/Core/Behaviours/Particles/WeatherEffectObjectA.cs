namespace Brambletown.Game;

/// <summary>A <see cref="SpriteEmitter"/> as wide as a screen, from which snow, petals or leaves fall.</summary>
public sealed class WeatherEffectObjectA : SpriteEmitter
{
    /// <summary>Each particle is a copy of one of these.</summary>
    public List<Node> objs = [];

    public float emissionMinX = -10, emissionMaxX = 10;

    /// <summary>Times the square of a particle's age, this is added to its upward speed.</summary>
    public float accY = -0.02f;

    public WeatherEffectObjectA()
    {
        (emissionMinInterval, emissionMaxInterval) = (0.2f, 0.4f);
        (emissionMinNum, emissionMaxNum) = (1, 10);
        (emissionMinSpeedX, emissionMaxSpeedX) = (-0.1f, 0.1f);
        (emissionMinSpeedY, emissionMaxSpeedY) = (-0.1f, -0.4f);
        (emissionMinScale, emissionMaxScale) = (0.8f, 1.1f);
        (minLifetime, maxLifetime) = (5, 8);
    }

    private protected override Particle? NewParticle() =>
        objs.Count > 0 && Chance.Pick(objs) is var obj && obj.IsAlive() ? new WeatherEfcParticle(obj.Copy(Node), this) : null;

    sealed class WeatherEfcParticle(Node node, WeatherEffectObjectA efc) : Particle(node)
    {
        const float FadeTime = 0.6f;

        protected override float accY => efc.accY;

        protected override (float, float) Fades(float lifetime) => (FadeTime, lifetime - FadeTime);

        protected override void PlaceAtStart() => Node.SetLocalXYZ(Chance.Range(efc.emissionMinX, efc.emissionMaxX), 0, 0);
    }
}
