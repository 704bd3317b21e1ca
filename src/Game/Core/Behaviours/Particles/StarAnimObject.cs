namespace Brambletown.Game;

/// <summary>A spark of a firework: whenever it is shown it flies off, grows, falls and is gone after a second.</summary>
public sealed class StarAnimObject : Component
{
    const float GrownAt = 0.3f, FadesFrom = 0.6f, GoneAt = 1, Gravity = 2;

    SpriteRenderer? spriteRender;
    bool isPlay;
    float timer;
    Vector2 speed;

    public override void OnCreate() => spriteRender = Node.GetComponent<SpriteRenderer>();

    public override void OnActivated()
    {
        (isPlay, timer) = (true, 0);
        SetAlpha(0);
        speed = new(Chance.Range(-1f, 1f), Chance.Range(0.4f, 1.2f));
    }

    /// <summary>Once more when it is gone, with the speed that it had then.</summary>
    public void Play()
    {
        if (!isPlay) (isPlay, timer) = (true, 0);
    }

    public void SetObjectActive(bool val) => Node.SetObjectActive(val);

    public void SetAlpha(float val) => spriteRender.SetSpriteAlpha(val);

    public override void LateTick()
    {
        if (!isPlay) return;
        timer += Clock.FrameTime;
        isPlay = timer < GoneAt;
        var size = Math.Clamp(MathF.Min(timer / GrownAt, (GoneAt - timer) / (GoneAt - FadesFrom)), 0, 1);
        Node.SetLocalScaleXY(size);
        SetAlpha(size);
        speed.Y -= Gravity * Clock.FrameTime;
        Node.SetLocalXY(Node.LocalPosition.XY + speed * Clock.FrameTime);
    }
}
