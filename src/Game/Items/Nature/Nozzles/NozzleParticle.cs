namespace Brambletown.Game;

/// <summary>One copy that a nozzle shoots: it flies, fades over the last fifth of its life, and waits to be used again.</summary>
public abstract class NozzleParticle(Node node)
{
    const float FadesFrom = 0.8f;

    Vector2 speed;
    float lifeTime;

    /// <summary>Times the square of its age, this is added to its upward speed.</summary>
    protected float accY = 0.2f;

    public Node Node => node;

    public bool isActive { get; private set; }

    protected SpriteRenderer? sprite { get; } = node.GetComponent<SpriteRenderer>();

    protected float timer { get; set; }

    /// <param name="start">A point of the world.</param>
    /// <param name="angle">Degrees, 90 being straight up.</param>
    /// <param name="pace">Units in a second.</param>
    /// <param name="seconds">How long it flies.</param>
    public virtual void Reset(Vector3 start, float angle, float pace, float seconds)
    {
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(angle));
        (speed, lifeTime, timer) = (pace * new Vector2(cos, sin), seconds, 0);
        node.Position = start;
        node.Active = isActive = true;
    }

    public virtual void Update(float time)
    {
        timer += time;
        node.SetLocalXY(node.LocalPosition.XY + new Vector2(speed.X, speed.Y + accY * timer * timer) * time);
        var age = timer / lifeTime;
        if (age > 1) EndFlight();
        else Show(age, alpha: MathF.Min((1 - age) / (1 - FadesFrom), 1));
    }

    public void SetColor(Color color) => sprite.SetSpriteColor(color);

    /// <param name="age">The share of its life that has gone by.</param>
    /// <param name="alpha">What is left of it as it fades.</param>
    protected virtual void Show(float age, float alpha) => sprite.SetSpriteAlpha(alpha);

    /// <summary>For one that fades in over the first tenth of its life, and has its whole size at the age <paramref name="grownAt"/>.</summary>
    protected void ShowGrowing(float age, float alpha, float grownAt)
    {
        const float SeenAt = 0.1f;
        sprite.SetSpriteAlpha(MathF.Min(age / SeenAt, alpha));
        node.SetLocalScaleXY(MathF.Min(age / grownAt, 1));
    }

    protected virtual void EndFlight() => End();

    protected void End() => node.Active = isActive = false;
}
