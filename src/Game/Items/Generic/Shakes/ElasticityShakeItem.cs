namespace Brambletown.Game;

/// <summary>
/// It bobs while it carries an item of a script type that "scriptParams" lists, by the first "parmsVal". Every "Line" in it is a
/// spring from the model's 0,0 down to the floor, and is stretched along. With the row's "state" 1 it rocks instead, by degrees.
/// </summary>
[ScriptType(ItemScriptTypeConst.ELASTICITY_SHAKE)]
public class ElasticityShakeItem : BaseItem
{
    const float UsualRange = 0.08f;

    /// <summary>A squeezed spring is a little longer than its room, so that no gap opens.</summary>
    const float Overlap = 0.02f;

    Node[] lineList = [];
    int[] shakeTypes = [];
    float shakeRange, phase;
    bool isFurnishing;

    public bool isPlayAnim { get; private set; }

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        shakeRange = Params.KeyAt(0).Number(or: UsualRange);
        shakeTypes = Params.Ints();
        // A model that lies on the floor has no room for springs.
        if (originalModelOffsetY != 0) lineList = [.. Child("").GetTree().Where(node => node is { Name: "Line", Active: true })];
    }

    public override bool AttachItem(BaseItem? item, DepthType depthType, AttachType attachType, bool updatePosition, int attachTypeIndex)
    {
        if (!base.AttachItem(item, depthType, attachType, updatePosition, attachTypeIndex: -1)) return false;
        isPlayAnim |= SetsItGoing(item);
        return true;
    }

    public override void ReleaseAttachItem(BaseItem item)
    {
        base.ReleaseAttachItem(item);
        isPlayAnim &= childItems.Any(SetsItGoing);
    }

    public override void IsDIYModel(bool val, bool resetPlaceResult)
    {
        isFurnishing = val;
        base.IsDIYModel(val, resetPlaceResult);
    }

    public override void LateTick()
    {
        base.LateTick();
        if (isFurnishing || !isPlayAnim && phase == 0) return;
        // Left alone, it finishes its bounce at twice the speed.
        phase += (isPlayAnim ? MathF.PI : MathF.Tau) * Clock.FrameTime;
        if (phase >= MathF.Tau) phase = isPlayAnim ? phase % MathF.Tau : 0;
        var swing = MathF.Sin(phase);
        if (itemData.state == 1) model.SetLocalRotationZ(swing * shakeRange);
        else Bob(swing);
    }

    bool SetsItGoing(BaseItem? item) => item != null && shakeTypes.Contains(item.itemData.scriptType);

    void Bob(float swing)
    {
        var y = originalModelOffsetY + swing * shakeRange;
        model.SetLocalY(y);
        foreach (var line in lineList) line.SetLocalScaleY(MathF.Abs(y / originalModelOffsetY) + (swing < 0 ? Overlap : 0));
    }
}
