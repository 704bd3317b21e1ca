namespace Brambletown.Game;

/// <summary>
/// A ripple far out. The item keeps its place and its depth, and only the sprite goes about, counting from there. The seventh
/// of the <c>scriptParams</c> is how far it drifts.
/// </summary>
[ScriptType(ItemScriptTypeConst.WATER_WAVE_B)]
public class WaterWaveBItem : RippleItem
{
    float moveDifY;

    protected override float Drift => moveDifY;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        if (ReadRanges(count: 7)) moveDifY = Params.Number(6);
        RandInterval();
    }

    protected override void MoveRipple(Vector2 to) => waterWave.LocalPosition = new(to.X, to.Y, waterWave.LocalPosition.Z);
}
