namespace Brambletown.Game;

/// <summary>A flip-book on the sprite of its own node.</summary>
public sealed class FrameAnimation : FlipBook
{
    /// <summary>Turns back at each end of a loop, showing the end frame twice.</summary>
    public bool isLoopReversed;

    SpriteRenderer? sprite;
    int? endFrame;

    private protected override int LastFrame => endFrame ?? maxFrame;

    public override void OnCreate()
    {
        base.OnCreate();
        sprite = Node.GetComponent<SpriteRenderer>();
    }

    public void SetAssets(AtlasData? atlas)
    {
        assets = atlas;
        maxFrame = atlas == null ? 0 : atlas.sprites.Count - 1;
    }

    /// <summary>From one frame to another. Later single plays stop on that end frame too.</summary>
    public void Play(int startFrame, int endFrame)
    {
        this.endFrame = endFrame;
        Play(startFrame, false, 0);
    }

    public void Play(int startFrame, bool isLoop, float time)
    {
        Play(isLoop);
        curFrame = startFrame;
        timer = time;
    }

    public void GotoFrame(int val) => JumpToFrame(val);

    public int MaxFrame() => maxFrame;

    private protected override void StartOver()
    {
        if (isLoopReversed) isReversed = !isReversed;
        base.StartOver();
    }

    private protected override void Show(Sprite? frame)
    {
        if (sprite.IsAlive()) sprite.Sprite = frame;
    }
}
