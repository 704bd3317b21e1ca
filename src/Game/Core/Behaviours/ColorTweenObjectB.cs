namespace Brambletown.Game;

/// <summary>A sprite that goes through a list of colours: it keeps each for a while and fades to the next.</summary>
public sealed class ColorTweenObjectB : Component
{
    /// <summary>The colour that it shows or fades to.</summary>
    public int curIndex;

    public List<Color> colors = [];

    /// <summary>How long it keeps a colour, in the time that a fade takes.</summary>
    public float waitTimer;

    /// <summary>Fades in a second.</summary>
    public float speed = 1;

    SpriteRenderer? spriteRender;
    float timer;
    bool isPlayTweenAnim;
    Color curColor, nextColor;

    public override void OnBegin()
    {
        spriteRender = Node.GetComponent<SpriteRenderer>();
        if (colors.Count > 0) spriteRender.SetSpriteColor(TakeColor(curIndex));
    }

    public override void LateTick()
    {
        if (colors.Count == 0) return;
        timer += Clock.FrameTime * (speed > 0 ? speed : 1);
        if (isPlayTweenAnim)
        {
            isPlayTweenAnim = timer < 1;
            spriteRender.SetSpriteColor(isPlayTweenAnim ? Color.Lerp(curColor, nextColor, timer) : nextColor);
            if (!isPlayTweenAnim) timer = 0;
        }
        else if (timer >= waitTimer)
        {
            timer = 0;
            isPlayTweenAnim = true;
            curColor = TakeColor(curIndex);
            nextColor = TakeColor(curIndex + 1);
        }
    }

    /// <summary>Beyond either end, the list goes on at the other one.</summary>
    Color TakeColor(int index)
    {
        curIndex = index < 0 ? colors.Count - 1 : index >= colors.Count ? 0 : index;
        return colors[curIndex];
    }
}
