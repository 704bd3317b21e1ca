namespace Brambletown.Game;

/// <summary>Somebody sleeps: the letters below this node rise from its 0,0 one after the other, grow, and fade away.</summary>
public sealed class MapViewZZZObject : Component
{
    /// <summary>Seconds from one letter to the next.</summary>
    const float Interval = 1.2f;

    List<ZZZObject> zzz = [];
    Metronome next;
    int curIndex;

    /// <summary>Not later: a letter that can't be seen isn't darkened by night.</summary>
    public override void OnCreate() => zzz = [.. Node.Children.Select(child => child.GetComponent<Image>()).OfType<Image>().Select(image => new ZZZObject(image))];

    public override void Tick()
    {
        if (zzz.Count == 0) return;
        if (next.Every(Interval))
        {
            curIndex = (curIndex + 1) % zzz.Count;
            zzz[curIndex].PlayAnim();
        }
        foreach (var letter in zzz) letter.Update(Clock.FrameTime);
    }

    sealed class ZZZObject
    {
        /// <summary>Seconds in which it grows, in which it comes and goes, and of its whole way.</summary>
        const float Growing = 1.5f, Fading = 0.5f, Life = 2.6f;

        /// <summary>In canvas units a second.</summary>
        const float Rising = 15;

        readonly Image image;
        readonly Color color;
        float age = Life;
        int xSpeed;

        public ZZZObject(Image image)
        {
            (this.image, color) = (image, image.Color);
            Show(0);
        }

        public void PlayAnim()
        {
            age = 0;
            xSpeed = Chance.Range(10, 20);
        }

        public void Update(float time)
        {
            if (age >= Life) return;
            age += time;
            image.Node.SetLocalXY(age * xSpeed, age * Rising);
            image.Node.SetLocalScaleXY(MathF.Min(1, age / Growing));
            Show(Math.Clamp(MathF.Min(age, Life - age) / Fading, 0, 1));
        }

        void Show(float alpha) => image.Color = color.WithAlpha(color.A * alpha);
    }
}
