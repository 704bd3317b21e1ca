namespace Brambletown.Game;

/// <summary>
/// What shoots copies of a hidden part of its drawing, from "ShootPoint" toward that node's child "ShootDir". A tap switches it
/// on and off, and the row's <c>dragSound</c> is heard while it runs. The copies fly in the world, not with the item, and are
/// used again.
/// </summary>
[Saves(AttributeName.STATE), Silent(Hook.DragSound)]
public abstract class NozzleItem<TParticle> : BaseItem where TParticle : NozzleParticle
{
    public enum State { Close, Open }

    readonly List<TParticle> particles = [];
    Node shootPoint = null!, shootDir = null!;
    Countdown wait;

    public State state => (State)archiveData.state;

    /// <summary>All that it has made, in the air or waiting to be used again.</summary>
    public IReadOnlyList<TParticle> Particles => particles;

    protected virtual string ShootPointPath => "ShootPoint";

    /// <summary>Seconds from being switched on to the first volley.</summary>
    protected virtual float FirstWait() => NextWait();

    /// <summary>Seconds between two volleys.</summary>
    protected abstract float NextWait();

    protected abstract void ShootVolley();

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        (shootPoint, shootDir) = (Child(ShootPointPath), Child(ShootPointPath + "/ShootDir"));
        SetState(state);
    }

    public void SetState(State val)
    {
        archiveData.state = (int)val;
        Hum(itemData.dragSound, on: val == State.Open);
        if (val == State.Open && !IsOnlyShown) wait.Start(FirstWait());
        else wait.Stop();
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        Sound(AudioConst.BTN_1);
        SetState(state == State.Open ? State.Close : State.Open);
    }

    public override void SetLayer(int layer, int mapId)
    {
        base.SetLayer(layer, mapId);
        if (InStorageBox()) SetState(State.Close);
    }

    public override void LateTick()
    {
        base.LateTick();
        if (wait.Ends())
        {
            wait.Start(NextWait());
            ShootVolley();
        }
        foreach (var particle in particles)
            if (particle.isActive) particle.Update(Clock.FrameTime);
        if (isDrag) UpdateParticlesZ();
    }

    /// <summary>Sends off a particle that has ended, or else a new one.</summary>
    /// <param name="template">What a new one is a copy of.</param>
    /// <param name="wrap">Makes a particle of that copy.</param>
    /// <param name="spread">Degrees by which it may miss the nozzle's direction, to either side.</param>
    /// <param name="speed">Units in a second.</param>
    /// <param name="lifeTime">Seconds.</param>
    protected TParticle Shoot(Node template, Func<Node, TParticle> wrap, float spread, float speed, float lifeTime)
    {
        var particle = particles.Find(static particle => !particle.isActive);
        if (particle == null) particles.Add(particle = wrap(template.Copy()));
        var aim = shootDir.Position.XY - shootPoint.Position.XY;
        var angle = float.RadiansToDegrees(MathF.Atan2(aim.Y, aim.X)) + Chance.Range(-spread, spread);
        particle.Reset(shootPoint.Position, angle, speed, lifeTime);
        return particle;
    }

    public override void UpdateFrontDepth()
    {
        base.UpdateFrontDepth();
        UpdateParticlesZ();
    }

    public void UpdateParticlesZ()
    {
        foreach (var particle in particles)
            if (particle.isActive) particle.Node.SetZ(shootPoint.Depth);
    }

    /// <summary>A hidden item takes no steps, so its particles would hang in the air.</summary>
    public override void OnDeactivated() => DestroyParticles();

    public override void OnScriptDestroy()
    {
        DestroyParticles();
        base.OnScriptDestroy();
    }

    public void DestroyParticles()
    {
        foreach (var particle in particles) particle.Node.Destroy();
        particles.Clear();
    }
}
