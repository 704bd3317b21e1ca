namespace Brambletown.Game;

/// <summary>A lamp of a train's dashboard, which goes on and off by chance.</summary>
public sealed class TrainLightVo(Node transform)
{
    const float ShortestTime = 0.5f, LongestTime = 4, LitBelow = 2;

    float timer = NextTime();

    public void Open()
    {
        timer = NextTime();
        transform.Active = timer < LitBelow;
    }

    public void Close() => transform.Active = false;

    /// <summary>Takes this frame's step.</summary>
    public void Step()
    {
        timer -= Clock.FrameTime;
        if (timer >= 0) return;
        timer = NextTime();
        transform.Active = !transform.Active;
    }

    static float NextTime() => Chance.Range(ShortestTime, LongestTime);
}
