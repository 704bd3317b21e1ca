namespace Brambletown.Game;

/// <summary>One star of a <see cref="StarItem"/>: it waits, fades out, waits, fades in.</summary>
public sealed class StarData(Node node)
{
    const float FadeTime = 2, LongestFirstWait = 20, ShortestWait = 2, LongestWait = 10;

    readonly SpriteRenderer? sprite = node.GetComponent<SpriteRenderer>();

    /// <summary>It shines, or is fading out.</summary>
    bool appear;

    float waitTime;

    /// <summary>Goes from 1 to 0 during a fade.</summary>
    float animTime;

    public Node Node => node;

    public void Init()
    {
        (appear, waitTime, animTime) = (true, Chance.Range(0, LongestFirstWait), 0);
        sprite.SetSpriteColor(Color.White);
    }

    public void ResetWaitTime() => (waitTime, animTime) = (Chance.Range(ShortestWait, LongestWait), 0);

    public void ResetAnimTime() => (waitTime, animTime) = (0, 1);

    /// <summary>Takes this frame's step.</summary>
    public void Twinkle()
    {
        if (animTime <= 0)
        {
            if ((waitTime -= Clock.FrameTime) <= 0) ResetAnimTime();
            return;
        }
        animTime = MathF.Max(animTime - Clock.FrameTime / FadeTime, 0);
        sprite.SetSpriteAlpha(appear ? animTime : 1 - animTime);
        if (animTime > 0) return;
        appear = !appear;
        ResetWaitTime();
    }
}
