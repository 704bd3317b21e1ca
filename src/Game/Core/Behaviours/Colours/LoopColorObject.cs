namespace Brambletown.Game;

/// <summary>A sprite that jumps through a list of colours, like a string of fairy lights.</summary>
public sealed class LoopColorObject : Component
{
    public List<Color> colors = [];

    /// <summary>Seconds that each colour is shown.</summary>
    public float intervalTime = 0.6f;

    SpriteRenderer? spriteRenderer;
    float timer;
    int index;

    public override void OnBegin()
    {
        spriteRenderer = Node.GetComponent<SpriteRenderer>();
        Show(0);
    }

    public override void LateTick()
    {
        timer += Clock.FrameTime;
        if (timer < intervalTime) return;
        timer = 0;
        Show(index + 1);
    }

    void Show(int next)
    {
        if (colors.Count == 0) return;
        index = next % colors.Count;
        spriteRenderer.SetSpriteColor(colors[index]);
    }
}
