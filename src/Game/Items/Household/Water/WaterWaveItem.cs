namespace Brambletown.Game;

/// <summary>
/// A ripple among the things that stand in a water: the whole item goes to where it appears, and is sorted there. So its six
/// <c>scriptParams</c> count from the place's corner.
/// </summary>
[ScriptType(ItemScriptTypeConst.WATER_WAVE)]
public class WaterWaveItem : RippleItem
{
    protected override float Drift => 0.4f;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        ReadRanges(count: 6);
        if (Chance.Range(0, 2) == 0) PlayAnim(needSort: false);
        else RandInterval();
    }

    protected override void PlayAnim(bool needSort)
    {
        base.PlayAnim(needSort);
        SetArchiveDataPosition(GetPosition().X, GetPosition().Y);
        if (needSort) depthSystem.SortBaseNode();
    }

    protected override void MoveRipple(Vector2 to) => SetLocalPosition(to.X, to.Y);
}
