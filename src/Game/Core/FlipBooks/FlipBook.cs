namespace Brambletown.Game;

/// <summary>
/// Shows the sprites of a list one after another. A play doesn't show the frame it starts on: the first step shows the one
/// after it.
/// </summary>
public abstract class FlipBook : Component
{
    public int curFrame;
    public float timer;
    public AtlasData? assets;
    public float interval = 0.2f;
    public bool isLoop;
    public bool isPlaying;

    private protected int maxFrame;
    private protected bool isReversed;

    public override void OnCreate()
    {
        if (assets != null) maxFrame = assets.sprites.Count - 1;
    }

    public override void Tick()
    {
        if (!isPlaying || interval <= 0) return;
        timer += Clock.FrameTime;
        // A stall is stepped through, so that flip-books which run side by side stay together.
        for (var steps = (int)MathF.Floor(timer / interval); steps > 0; steps--)
        {
            if (isReversed) StepBack();
            else StepOn();
            ShowFrame();
            timer -= interval;
        }
    }

    public void Play(bool isLoop)
    {
        curFrame = 0;
        timer = 0;
        isPlaying = true;
        isReversed = false;
        this.isLoop = isLoop;
    }

    public void PlayReversed()
    {
        isPlaying = true;
        isReversed = true;
    }

    public void Continue() => isPlaying = true;

    public void ContinueLooping() => isPlaying = isLoop = true;

    public void Stop() => isPlaying = false;

    /// <summary>Stops, and shows the first frame.</summary>
    public void Rewind()
    {
        Stop();
        GotoFirstFrame();
    }

    public void IsLoop(bool val) => isLoop = val;

    public void JumpToFrame(int val)
    {
        curFrame = val < 0 ? 0 : Math.Min(val, maxFrame);
        ShowFrame();
    }

    public void GotoFirstFrame() => JumpToFrame(0);

    public void GotoLastFrame() => JumpToFrame(maxFrame);

    /// <summary>A frame may be without a picture.</summary>
    private protected abstract void Show(Sprite? frame);

    /// <summary>Where a single play stops.</summary>
    private protected virtual int LastFrame => maxFrame;

    /// <summary>A loop has gone beyond its end, or before its beginning.</summary>
    private protected virtual void StartOver() => curFrame = isReversed ? maxFrame : 0;

    void StepOn()
    {
        curFrame++;
        if (isLoop)
        {
            if (curFrame > maxFrame) StartOver();
        }
        else if (curFrame >= LastFrame) StopOn(LastFrame);
    }

    void StepBack()
    {
        curFrame--;
        if (isLoop)
        {
            if (curFrame < 0) StartOver();
        }
        else if (curFrame <= 0) StopOn(0);
    }

    void StopOn(int frame)
    {
        curFrame = frame;
        isPlaying = false;
    }

    void ShowFrame()
    {
        // Whoever sets frames by hand may go beyond the list: the last picture stays.
        if (assets?.sprites is { } sprites && curFrame >= 0 && curFrame < sprites.Count) Show(sprites[curFrame]);
    }
}
