namespace Brambletown.Game;

/// <summary>One bubble in a fryer's oil: it swells and pops, stays away for a while, and comes back elsewhere.</summary>
public sealed class FryerItemBubbleData
{
    const float ShowTime = 1.7f, ShortestPause = 0.2f, LongestPause = 2;

    /// <summary>Seconds until it comes or goes.</summary>
    public float timer = Chance.Range(0f, 1f);

    readonly Node trans;
    readonly FrameAnimation? anim;

    public FryerItemBubbleData(Node bubble)
    {
        trans = bubble;
        anim = bubble.GetComponent<FrameAnimation>();
        bubble.Active = false;
    }

    public bool isShow => trans.Active;

    public void Show(Vector2 at)
    {
        trans.SetLocalXY(at);
        trans.Active = true;
        anim?.GotoFirstFrame();
        anim?.Play(isLoop: false);
        timer = ShowTime;
    }

    public void Hide()
    {
        trans.Active = false;
        timer = Chance.Range(ShortestPause, LongestPause);
    }
}
