namespace Brambletown.Game;

/// <summary>Drops or flakes that fall until they are below the floor, or have faded.</summary>
public sealed class WeatherEffectObject : SkyEmitter
{
    public float emissionMinScaleX = 0.8f, emissionMaxScaleX = 1.2f, emissionMinScaleY = 0.8f, emissionMaxScaleY = 1.2f;

    /// <summary>Below this height of the world a particle ends.</summary>
    public float targetY = -0.2f;

    private protected override Particle NewParticle() => new WeatherEfcParticle(this);

    sealed class WeatherEfcParticle(WeatherEffectObject weather) : Particle(weather, margin: 0.1f)
    {
        readonly WeatherEffectObject efc = weather;

        public override void Start()
        {
            base.Start();
            scale = new(Chance.Range(efc.emissionMinScaleX, efc.emissionMaxScaleX), Chance.Range(efc.emissionMinScaleY, efc.emissionMaxScaleY));
        }

        protected override bool Step(float time) => position.Y >= efc.targetY;
    }
}
