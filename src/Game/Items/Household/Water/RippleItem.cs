namespace Brambletown.Game;

/// <summary>
/// Now and then the sprite "WaterWave" appears somewhere on a water, swells, drifts sideways and fades. The <c>scriptParams</c>
/// begin with the least and the greatest x, y and seconds of waiting.
/// </summary>
[Needs("Model/WaterWave")]
public abstract class RippleItem : BaseItem
{
    const float RippleTime = 8;

    protected Node waterWave = null!;

    SpriteRenderer waterWaveSprite = null!;
    float minX, maxX, minY, maxY, minInterval, maxInterval;
    Vector2 start;
    Countdown ripple, wait;

    public bool isPlayAnim => ripple.IsRunning;

    /// <summary>How far a ripple drifts to the right.</summary>
    protected abstract float Drift { get; }

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        waterWaveSprite = Child<SpriteRenderer>("WaterWave");
        waterWave = waterWaveSprite.Node;
        SetWaterWaveScale(0);
    }

    /// <summary>False, and everything stays 0, unless the row has just so many numbers.</summary>
    protected bool ReadRanges(int count)
    {
        if (Params.Count != count)
        {
            LogBadData($"scriptParams should be {count} numbers");
            return false;
        }
        var all = Params.Numbers();
        (minX, maxX, minY, maxY, minInterval, maxInterval) = (all[0], all[1], all[2], all[3], all[4], all[5]);
        return true;
    }

    protected abstract void MoveRipple(Vector2 to);

    protected virtual void PlayAnim(bool needSort)
    {
        MoveRipple(start = new(Chance.Range(minX, maxX), Chance.Range(minY, maxY)));
        ripple.Start(RippleTime);
    }

    protected void RandInterval() => wait.Start(Chance.Range(minInterval, maxInterval));

    public override void LateTick()
    {
        base.LateTick();
        if (IsOnlyShown) return;
        if (ripple.IsRunning) StepRipple();
        else if (wait.Ends()) PlayAnim(needSort: true);
    }

    void StepRipple()
    {
        if (ripple.Ends()) RandInterval();
        SetWaterWaveScale(MathUtil.GetHatValue(ripple.Progress));
        MoveRipple(start with { X = start.X + Drift * ripple.Progress });
    }

    void SetWaterWaveScale(float val)
    {
        waterWave.SetLocalScale(val);
        waterWaveSprite.Color = Color.White.WithAlpha(val);
    }
}
