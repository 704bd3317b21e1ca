namespace Brambletown.Game;

/// <summary>
/// Shows the sprites of a list one after another on its own node. A play doesn't show the frame it starts on: the first
/// step shows the one after it.
/// </summary>
public sealed class FrameAnimation : Component
{
    public int curFrame;
    public float timer;
    public AtlasData? assets;
    public float interval = 0.2f;
    public bool isLoop;
    public bool isPlaying;

    /// <summary>Turns back at each end of a loop, showing the end frame twice.</summary>
    public bool isLoopReversed;

    SpriteRenderer? sprite;
    int maxFrame;
    int endFrame;
    bool hadEndFrame;
    bool isReversed;

    public override void OnCreate()
    {
        sprite = Node.GetComponent<SpriteRenderer>();
        if (assets != null) maxFrame = assets.sprites.Count - 1;
    }

    public override void Tick()
    {
        if (!isPlaying) return;
        timer += Clock.FrameTime;
        var steps = FlipBook.StepsIn(timer, interval);
        for (var i = 0; i < steps; i++)
        {
            if (isReversed) StepBack();
            else StepOn();
            Show();
            timer -= interval;
        }
    }

    public void SetAssets(AtlasData? atlas)
    {
        assets = atlas;
        maxFrame = atlas == null ? 0 : atlas.sprites.Count - 1;
    }

    public void Play(bool isLoop) => Play(0, isLoop, 0);

    /// <summary>From one frame to another. Later single plays stop on that end frame too.</summary>
    public void Play(int startFrame, int endFrame)
    {
        this.endFrame = endFrame;
        hadEndFrame = true;
        Play(startFrame, false, 0);
    }

    public void Play(int startFrame, bool isLoop, float time)
    {
        curFrame = startFrame;
        timer = time;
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

    public void Stop() => isPlaying = false;

    public void IsLoop(bool val) => isLoop = val;

    public void JumpToFrame(int val)
    {
        curFrame = val < 0 ? 0 : Math.Min(val, maxFrame);
        Show();
    }

    public void GotoFrame(int val) => JumpToFrame(val);

    public void GotoFirstFrame() => JumpToFrame(0);

    public void GotoLastFrame() => JumpToFrame(maxFrame);

    public int MaxFrame() => maxFrame;

    void StepOn()
    {
        curFrame++;
        if (isLoop)
        {
            if (curFrame <= maxFrame) return;
            isReversed = isLoopReversed;
            curFrame = isLoopReversed ? maxFrame : 0;
            return;
        }
        var end = hadEndFrame ? endFrame : maxFrame;
        if (curFrame < end) return;
        curFrame = end;
        isPlaying = false;
    }

    void StepBack()
    {
        curFrame--;
        if (isLoop)
        {
            if (curFrame >= 0) return;
            isReversed = !isLoopReversed;
            curFrame = isLoopReversed ? 0 : maxFrame;
        }
        else if (curFrame <= 0)
        {
            curFrame = 0;
            isPlaying = false;
        }
    }

    void Show()
    {
        if (sprite.IsAlive() && FlipBook.FrameOf(assets, curFrame, out var frame)) sprite.Sprite = frame;
    }
}
