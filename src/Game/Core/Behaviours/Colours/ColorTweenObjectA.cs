namespace Brambletown.Game;

/// <summary>A sprite that fades from one colour to another and back.</summary>
public sealed class ColorTweenObjectA : Component
{
    /// <summary>Ways there or back in a second.</summary>
    public float speed = 1;

    public Color ColorA, ColorB;

    SpriteRenderer? spriteRender;
    float timer;
    bool isAdd;

    public override void OnCreate() => spriteRender = Node.GetComponent<SpriteRenderer>();

    public override void LateTick()
    {
        timer += Clock.FrameTime * speed;
        if (timer >= 1)
        {
            timer -= 1;
            isAdd = !isAdd;
        }
        var way = Math.Clamp(timer, 0, 1);
        spriteRender.SetSpriteColor(isAdd ? Color.Lerp(ColorA, ColorB, way) : Color.Lerp(ColorB, ColorA, way));
    }
}
