namespace Brambletown.Game;

/// <summary>A glow that swells and sinks while its item is switched on, and fades away afterwards.</summary>
public sealed class AlphaAnimObjectB : Component
{
    List<SpriteRenderer> spriteRenders = [];
    bool isPlay, isAdd;
    float speed, minVal, maxVal, curVal;

    /// <summary>Takes the sprites at and below a node, without the hidden ones. They are invisible until it plays.</summary>
    /// <param name="speed">Alpha in a second.</param>
    public void Init(Node trans, float speed, float minVal, float maxVal)
    {
        spriteRenders = trans.GetComponentsInTree<SpriteRenderer>(withHidden: false);
        (this.speed, this.minVal, this.maxVal) = (speed, minVal, maxVal);
        SetAlpha(curVal);
    }

    /// <summary>It rises first, from the alpha that it has.</summary>
    public void Play()
    {
        if (!isPlay) isPlay = isAdd = true;
    }

    /// <summary>It fades by 1 in a second, whatever its speed.</summary>
    public void Stop() => isPlay = false;

    public void SetAlpha(float val)
    {
        curVal = val;
        foreach (var sprite in spriteRenders) sprite.SetSpriteColor(Color.White.WithAlpha(val));
    }

    public override void LateTick()
    {
        if (isPlay)
        {
            var step = speed * Clock.FrameTime;
            SetAlpha(isAdd ? MathF.Min(curVal + step, maxVal) : MathF.Max(curVal - step, minVal));
            isAdd = isAdd ? curVal < maxVal : curVal <= minVal;
        }
        else if (curVal > 0) SetAlpha(MathF.Max(curVal - Clock.FrameTime, 0));
    }
}
