namespace Brambletown.Game;

/// <summary>A bank of thin grey clouds, each of which swells, stays for a while and fades.</summary>
public sealed class CloudEffectObject : SkyEmitter
{
    const int StartClouds = 25;

    public float emissionMinScale = 0.8f, emissionMaxScale = 1.2f;

    public CloudEffectObject() => (emissionMinNum, emissionMaxNum) = (2, 3);

    /// <summary>A whole bank at once: its clouds fly apart from the emission point.</summary>
    public void PlayStartAnim()
    {
        for (var i = 0; i < StartClouds; i++) CreateParticle(needStartAnim: true);
    }

    public void CreateParticle(bool needStartAnim)
    {
        var cloud = (CloundEfcParticle)Emit();
        if (needStartAnim) cloud.GlideFrom(efcPoint.X + Chance.Range(-0.5f, 0.5f));
    }

    private protected override Particle NewParticle() => new CloundEfcParticle(this);

    sealed class CloundEfcParticle(CloudEffectObject clouds) : Particle(clouds, margin: 1.7f)
    {
        const float APPEAR_TIME = 4, GlideLifeTime = 4, GlideSpeed = 5, GlideEnd = 0.001f, DepthStep = 0.00001f;

        static readonly Color[] randomColors =
            [Color.FromBytes(139, 150, 171), Color.FromBytes(163, 172, 191), Color.FromBytes(120, 120, 150), Color.FromBytes(150, 150, 170)];

        readonly CloudEffectObject efc = clouds;
        float targetScale, appearTimer;
        float? glideTargetX;

        public override void Start()
        {
            base.Start();
            color = Chance.Pick(randomColors).WithAlpha(Chance.Range(80, 100) / 255f);
            position += new Vector3(0, 0, Chance.Range(-99, 99) * DepthStep);
            targetScale = Chance.Range(efc.emissionMinScale, efc.emissionMaxScale);
            (scale, appearTimer, glideTargetX) = (Vector2.Zero, 0, null);
            // It fades only once it has grown.
            lifeTime = MathF.Max(lifeTime, APPEAR_TIME);
        }

        /// <summary>It is whole at once, and flies from there to where it would have grown.</summary>
        public void GlideFrom(float startX)
        {
            (scale, appearTimer, lifeTime, glideTargetX) = (new(targetScale), APPEAR_TIME, GlideLifeTime, position.X);
            position = position with { X = startX };
        }

        protected override bool Step(float time)
        {
            if (glideTargetX is { } target)
            {
                position = position with { X = float.Lerp(position.X, target, MathF.Min(GlideSpeed * time, 1)) };
                if (MathF.Abs(position.X - target) < GlideEnd) glideTargetX = null;
            }
            if (appearTimer < APPEAR_TIME) scale = new(float.Lerp(scale.X, targetScale, MathF.Min((appearTimer += time) / APPEAR_TIME, 1)));
            return true;
        }
    }
}
