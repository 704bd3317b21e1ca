namespace Brambletown.Game;

/// <summary>
/// An arcade's motorbike: while somebody sits on it, it leans from side to side, hums and shows its "Front/Light". On the screen that
/// "scriptParams" names, the flip-book "Anima" and the belt "Arrow" run meanwhile.
/// </summary>
[ScriptType(ItemScriptTypeConst.RIDE_MOTORCYCLE)]
public class RiedMotorcycleItem : BaseItem
{
    /// <summary>Radians a second, degrees to each side, and how near to upright an empty one comes to rest.</summary>
    const float Speed = 2, Range = 22, Upright = 1;

    float animTimer;

    public bool isAnim { get; private set; }

    public override void ResetState()
    {
        base.ResetState();
        IsPlayAnim(isAnim);
    }

    public override bool AttachItem(BaseItem? item, DepthType depthType, AttachType attachType, bool updatePosition, int attachTypeIndex)
    {
        if (!base.AttachItem(item, depthType, attachType, updatePosition, attachTypeIndex: -1)) return false;
        if (attachType == AttachType.Sit) IsPlayAnim(true);
        return true;
    }

    public override void ReleaseAttachItem(BaseItem item)
    {
        base.ReleaseAttachItem(item);
        IsPlayAnim(false);
    }

    public void IsPlayAnim(bool val)
    {
        isAnim = val;
        var screen = Params.IsEmpty ? null : Partner<BaseItem>(Params.Whole)?.model;
        if (screen?.Find("Anima")?.GetComponent<FrameAnimation>() is { } film) film.isPlaying = val;
        if (screen?.Find("Arrow")?.GetComponent<LoopLocalMoveObjectC>() is { } arrows) arrows.Enabled = val;
        model?.Find("Front/Light").SetObjectActive(val);
        Hum(AudioConst.MOTORCYCLE_MACHINE_1, on: val);
    }

    public override void LateTick()
    {
        base.LateTick();
        var lean = MathF.IEEERemainder(GetLocalRotation(), 360);
        if (isAnim || MathF.Abs(lean) >= Upright)
        {
            animTimer = (animTimer + Speed * Clock.FrameTime) % MathF.Tau;
            SetLocalRotationZ(Range * MathF.Sin(animTimer));
        }
        else if (lean != 0) SetLocalRotationZ(0);
    }
}
