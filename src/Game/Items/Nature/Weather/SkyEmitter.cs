namespace Brambletown.Game;

/// <summary>
/// Sends out bursts of particles along a wide strip of the sky. A particle is only numbers, and borrows a sprite from the pool
/// for as long as it is in view. Each pair of settings is the range from which a value is taken by chance.
/// </summary>
public abstract partial class SkyEmitter : Component
{
    /// <summary>More than any weather has in the air, so that a dense moment allocates nothing.</summary>
    const int MadeAtOnce = 256;

    /// <summary>Behind all particles, as their depths differ a little.</summary>
    const float PaneDistance = 0.01f;

    /// <summary>A pool of bare nodes with a <see cref="SpriteRenderer"/>.</summary>
    public string poolName = "";

    /// <summary>To either side of the emission point.</summary>
    public float emissionMinX = -10, emissionMaxX = 10;

    /// <summary>Seconds between two bursts.</summary>
    public float emissionMinInterval = 0.2f, emissionMaxInterval = 0.4f;

    /// <summary>Particles in a burst, both included.</summary>
    public int emissionMinNum = 1, emissionMaxNum = 10;

    public float emissionMinSpeedX = -0.05f, emissionMaxSpeedX = 0.05f, emissionMinSpeedY = -0.2f, emissionMaxSpeedY = -0.4f;

    /// <summary>The first burst comes at once.</summary>
    public bool emissionWhenActive;

    /// <summary>Times the square of a particle's age, this is added to its upward speed.</summary>
    public float accY = -0.02f;

    /// <summary>The push to one side, and the seconds until it turns back; 0 seconds for never.</summary>
    public float accMinX, accMaxX, changeSpeedXMinTime, changeSpeedXMaxTime;

    /// <summary>Seconds until a particle begins to fade; 0 for never.</summary>
    public float lifeTimeMin, lifeTimeMax;

    /// <summary>Degrees, and degrees a second.</summary>
    public int initMinAngle, initMaxAngle, minRotateSpeed, maxRotateSpeed;

    /// <summary>Without it no new ones come; those in the air go on.</summary>
    public bool isPlay;

    readonly List<Particle> particles = [];
    Pane? pane;
    Sprite?[] sprites = [];
    float timer, emissionInterval;

    /// <summary>The middle of the strip, in the world.</summary>
    private protected Vector3 efcPoint;

    /// <summary>How many are in the air, in view or not.</summary>
    public int ActiveCount { get; private set; }

    public override void OnBegin()
    {
        if (!emissionWhenActive) ResetEmissionInterval();
    }

    public override void Tick()
    {
        for (var i = 0; ActiveCount > 0 && i < particles.Count; i++)
            if (particles[i].isActive) particles[i].Update(Clock.FrameTime);
        ShowPane();
        if (!isPlay || (timer += Clock.FrameTime) < emissionInterval) return;
        for (var left = Chance.Range(emissionMinNum, emissionMaxNum + 1); left > 0; left--) Emit();
        timer = 0;
        ResetEmissionInterval();
    }

    public override void OnDestroyed() => HideParticles();

    public void SetEfcPosition(float x, float y, float z)
    {
        efcPoint = new(x, y, z);
        Node.Position = Node.Position with { Z = z + PaneDistance };
    }

    /// <summary>Other pictures clear the air.</summary>
    public void SetSprites(Sprite?[] val)
    {
        if (val == sprites) return;
        sprites = val;
        HideParticles();
    }

    /// <summary>Ends all particles and gives their sprites back.</summary>
    public void HideParticles()
    {
        foreach (var particle in particles) particle.End();
    }

    public void ResetEmissionInterval() => emissionInterval = Chance.Range(emissionMinInterval, emissionMaxInterval);

    /// <summary>The place behind the weather hardly changes, and needn't be painted for each drop.</summary>
    void ShowPane()
    {
        if (pane == null && ActiveCount == 0) return;
        pane ??= Node.AddComponent<Pane>();
        pane.Enabled = ActiveCount > 0;
    }

    private protected abstract Particle NewParticle();

    /// <summary>Starts one that has ended, or else a new one.</summary>
    private protected Particle Emit()
    {
        if (ActiveCount == particles.Count)
            for (var i = 0; i < MadeAtOnce; i++) particles.Add(NewParticle());
        var particle = particles.Find(static particle => !particle.isActive)!;
        particle.Start();
        return particle;
    }
}
