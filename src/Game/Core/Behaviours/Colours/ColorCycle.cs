namespace Brambletown.Game;

/// <summary>A picture that goes through a list of colours: it keeps each for a while and fades to the next.</summary>
public abstract class ColorCycle : Component
{
    /// <summary>The colour that it shows or fades to.</summary>
    public int curIndex;

    public List<Color> colors = [];

    /// <summary>How long it keeps a colour, in the time that a fade takes.</summary>
    public float waitTimer;

    /// <summary>Fades in a second.</summary>
    public float speed = 1;

    Renderer? drawn;
    float timer;
    bool isPlay, isPlayTweenAnim;
    Color curColor, nextColor;

    private protected virtual float Pace => speed;

    /// <summary>It starts by itself. Does nothing while it plays.</summary>
    public void Play()
    {
        if (!isPlay) (isPlay, timer) = (true, 0);
    }

    /// <summary>The next fade begins with that colour. Beyond either end, the list goes on at the other one.</summary>
    public void SetColorIndex(int index) => curIndex = index < 0 ? colors.Count - 1 : index >= colors.Count ? 0 : index;

    public void SetColor(Color val) => drawn.SetSpriteColor(val);

    private protected void Begin(Renderer? picture)
    {
        drawn = picture;
        if (colors.Count > 0) SetColor(TakeColor(curIndex));
        Play();
    }

    public override void LateTick()
    {
        if (!isPlay || colors.Count == 0) return;
        timer += Clock.FrameTime * Pace;
        if (isPlayTweenAnim)
        {
            isPlayTweenAnim = timer < 1;
            SetColor(isPlayTweenAnim ? Color.Lerp(curColor, nextColor, MathF.Max(timer, 0)) : nextColor);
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

    Color TakeColor(int index)
    {
        SetColorIndex(index);
        return colors[curIndex];
    }
}
