namespace Brambletown.Game;

/// <summary>A sprite that fades from one colour to another and back.</summary>
public sealed class ColorTweenObjectA : Component
{
    /// <summary>Ways there or back in a second.</summary>
    public float speed = 1;

    public Color ColorA, ColorB;

    SpriteRenderer? spriteRender;
    float timer;
    bool isPlay, isAdd;

    public override void OnCreate()
    {
        spriteRender = Node.GetComponent<SpriteRenderer>();
        Play();
    }

    /// <summary>It starts by itself. Does nothing while it plays.</summary>
    public void Play()
    {
        if (!isPlay) (isPlay, timer) = (true, 0);
    }

    public void SetColor(Color val) => spriteRender.SetSpriteColor(val);

    public override void LateTick()
    {
        if (!isPlay) return;
        timer += Clock.FrameTime * speed;
        if (timer >= 1)
        {
            timer -= 1;
            isAdd = !isAdd;
        }
        var way = Math.Clamp(timer, 0, 1);
        SetColor(isAdd ? Color.Lerp(ColorA, ColorB, way) : Color.Lerp(ColorB, ColorA, way));
    }
}
