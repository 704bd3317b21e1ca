using System.Numerics;

namespace Brambletown.Engine;

/// <summary>
/// Sparks, bubbles, confetti: many small pictures that fly from a shape and fade. All of them are drawn at the node's
/// depth. Where a setting has two numbers, chance decides between them.
/// </summary>
public sealed class ParticleEmitter : Renderer
{
    readonly List<Particle> particles = [];
    float time;
    float owed;

    /// <summary>Chance picks one for each particle.</summary>
    [Setting] public List<Sprite?> Sprites { get; set; } = [];

    /// <summary>Starts anew each time it comes into view.</summary>
    [Setting] public bool PlaysWhenShown { get; set; } = true;
    [Setting] public bool IsLooping { get; set; }

    /// <summary>How long it gives out particles, in seconds; a loop then begins again.</summary>
    [Setting] public float Duration { get; set; } = 1;

    /// <summary>Particles a second, and how many come at once at the start of each round.</summary>
    [Setting] public float Rate { get; set; }
    [Setting] public int Burst { get; set; }
    [Setting] public int Most { get; set; } = 200;

    [Setting] public Vector2 Lifetime { get; set; } = new(1, 1);

    /// <summary>Units a second, away from the middle, or along <see cref="Direction"/> if that is set.</summary>
    [Setting] public Vector2 Speed { get; set; } = new(1, 1);

    /// <summary>Degrees, counter-clockwise from the right; none means all around.</summary>
    [Setting] public Vector2? Direction { get; set; }
    [Setting] public Vector2 Gravity { get; set; }

    /// <summary>How much of the speed is lost in a second, 0 to 1.</summary>
    [Setting] public float Drag { get; set; }

    /// <summary>Particles start anywhere in a circle of this size, stretched by <see cref="ShapeStretch"/>.</summary>
    [Setting] public float ShapeRadius { get; set; }
    [Setting] public Vector2 ShapeStretch { get; set; } = Vector2.One;

    [Setting] public Vector2 Size { get; set; } = new(1, 1);

    /// <summary>Times the size, at birth and at the end.</summary>
    [Setting] public Vector2 Growth { get; set; } = new(1, 1);
    [Setting] public Vector2 Rotation { get; set; }

    /// <summary>Degrees a second.</summary>
    [Setting] public Vector2 Spin { get; set; }

    /// <summary>Chance picks one for each particle; none means as drawn.</summary>
    [Setting] public List<Color> Colors { get; set; } = [];

    /// <summary>Tints each new particle; those in the air keep their colour.</summary>
    [Setting] public Color StartColor { get; set; } = Color.White;

    /// <summary>If set, chance picks the tint somewhere between <see cref="StartColor"/> and this one.</summary>
    [Setting] public Color? UpperStartColor { get; set; }

    /// <summary>The parts of a life in which it appears and fades, 0 to 1.</summary>
    [Setting] public float FadeIn { get; set; }
    [Setting] public float FadeOut { get; set; } = 0.3f;

    /// <summary>Particles stay where they are when the node moves on: a trail.</summary>
    [Setting] public bool InWorld { get; set; }

    public bool IsPlaying { get; private set; }

    public int Count => particles.Count;

    internal Color ColorOf(int particle) => particles[particle].Color;

    /// <summary>From the start, without what is still in the air.</summary>
    public void Play()
    {
        IsPlaying = true;
        particles.Clear();
        (time, owed) = (0, 0);
        Emit(Burst);
    }

    /// <summary>No new ones; those in the air fly on and fade.</summary>
    public void Stop() => IsPlaying = false;

    internal override void Enter()
    {
        base.Enter();
        Host.Current.Motions.Emitters.Add(this);
        if (PlaysWhenShown) Play();
    }

    internal override void Exit()
    {
        base.Exit();
        Host.Current.Motions.Emitters.Remove(this);
    }

    internal void Advance(float step)
    {
        if (IsPlaying) GiveOut(step);
        if (particles.Count == 0) return;
        var brake = MathF.Pow(1 - Math.Clamp(Drag, 0, 1), step);
        var left = 0;
        for (var i = 0; i < particles.Count; i++)
        {
            var particle = particles[i];
            particle.Age += step;
            if (particle.Age >= particle.Life) continue;
            particle.Speed = (particle.Speed + Gravity * step) * brake;
            particle.Place += particle.Speed * step;
            particle.Rotation += particle.Spin * step;
            particles[left++] = particle;
        }
        particles.RemoveRange(left, particles.Count - left);
        Reshape();
    }

    internal override void Draw(Batch batch)
    {
        var world = InWorld ? Matrix3x2.Identity : Node.ToWorld;
        var begun = default(Sprite);
        foreach (var particle in particles)
        {
            if (particle.Sprite is not { } sprite) continue;
            if (sprite != begun) batch.BeginSprite(this, begun = sprite, Material);
            var color = particle.Color * Color;
            batch.Picture(particle.ToMatrix(Growth) * world, sprite.Bounds, sprite, color.WithAlpha(color.A * AlphaOf(particle)));
        }
    }

    private protected override Rect FindBounds()
    {
        var world = Node.ToWorld;
        if (particles.Count == 0) return new(world.Translation, world.Translation);
        var (min, max, largest) = (particles[0].Place, particles[0].Place, 0f);
        foreach (var particle in particles)
        {
            (min, max) = (Vector2.Min(min, particle.Place), Vector2.Max(max, particle.Place));
            var size = particle.Sprite?.Size ?? Vector2.Zero;
            largest = MathF.Max(largest, particle.Size * MathF.Max(Growth.X, Growth.Y) * (size.X + size.Y));
        }
        var all = new Rect(min - new Vector2(largest), max + new Vector2(largest));
        return InWorld ? all : all.Through(world);
    }

    void GiveOut(float step)
    {
        time += step;
        owed += Rate * step;
        Emit((int)owed);
        owed -= (int)owed;
        if (time < Duration) return;
        if (!IsLooping)
        {
            Stop();
            return;
        }
        time %= MathF.Max(Duration, 0.01f);
        Emit(Burst);
    }

    void Emit(int count)
    {
        for (count = Math.Min(count, Most - particles.Count); count > 0; count--)
        {
            var around = Chance.Range(0, MathF.Tau);
            var away = new Vector2(MathF.Cos(around), MathF.Sin(around));
            var place = away * ShapeRadius * MathF.Sqrt(Chance.Range(0f, 1f)) * ShapeStretch;
            if (Direction is { } direction)
            {
                var angle = Pick(direction) * (MathF.PI / 180);
                away = new(MathF.Cos(angle), MathF.Sin(angle));
            }
            var speed = away * Pick(Speed);
            if (InWorld)
            {
                var world = Node.ToWorld;
                (place, speed) = (Vector2.Transform(place, world), Vector2.TransformNormal(speed, world));
            }
            particles.Add(new()
            {
                Sprite = Sprites.Count == 0 ? null : Chance.Pick(Sprites),
                Color = PickColor(),
                Place = place,
                Speed = speed,
                Life = Pick(Lifetime),
                Size = Pick(Size),
                Rotation = Pick(Rotation),
                Spin = Pick(Spin),
            });
        }
    }

    Color PickColor()
    {
        var tint = UpperStartColor is { } upper ? Color.Lerp(StartColor, upper, Chance.Range(0f, 1f)) : StartColor;
        return Colors.Count == 0 ? tint : Chance.Pick(Colors) * tint;
    }

    static float Pick(Vector2 between) => between.X == between.Y ? between.X : Chance.Range(between.X, between.Y);

    float AlphaOf(in Particle particle)
    {
        var age = particle.Age / particle.Life;
        if (age < FadeIn) return age / FadeIn;
        return age > 1 - FadeOut ? (1 - age) / FadeOut : 1;
    }

    struct Particle
    {
        public Sprite? Sprite;
        public Color Color;
        public Vector2 Place, Speed;
        public float Age, Life, Size, Rotation, Spin;

        public readonly Matrix3x2 ToMatrix(Vector2 growth)
        {
            var size = Size * (growth.X + (growth.Y - growth.X) * Age / Life);
            var (sin, cos) = MathF.SinCos(Rotation * (MathF.PI / 180));
            return new(cos * size, sin * size, -sin * size, cos * size, Place.X, Place.Y);
        }
    }
}
