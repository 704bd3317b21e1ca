namespace Brambletown.Game;

/// <summary>A beam that tilts, with a pan at each end. The pans are its children, and stay upright. Without both it doesn't move.</summary>
public abstract class BeamItem<TPan> : BaseItem where TPan : PanItem
{
    const float Speed = 20;

    /// <summary>Weights that differ by less than this are equal.</summary>
    const float Tolerance = 0.1f;

    Node beam = null!, leftPoint = null!, rightPoint = null!;

    public TPan? leftPan { get; private set; }
    public TPan? rightPan { get; private set; }

    /// <summary>In degrees; above 0 the left end is down. It isn't saved.</summary>
    public float poleAngle { get; private set; }

    /// <summary>The node that turns, with "LeftPoint" and "RightPoint" in it.</summary>
    protected virtual string BeamName => "Pole";

    /// <summary>How much heavier the left pan is; null while one is missing.</summary>
    protected float? Imbalance => leftPan?.weight - rightPan?.weight;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        (beam, leftPoint, rightPoint) = (Child(BeamName), Child(BeamName + "/LeftPoint"), Child(BeamName + "/RightPoint"));
    }

    public override void ResetState()
    {
        base.ResetState();
        ResetChairPosition();
    }

    public override bool AttachItem(BaseItem? item, DepthType depthType, AttachType attachType, bool updatePosition, int attachTypeIndex)
    {
        if (!base.AttachItem(item, depthType, attachType, updatePosition, attachTypeIndex: -1)) return false;
        if (item is TPan { itemData.scriptParams: "left" } left) leftPan = left;
        else if (item is TPan { itemData.scriptParams: "right" } right) rightPan = right;
        return true;
    }

    public override void ReleaseAttachItem(BaseItem item)
    {
        base.ReleaseAttachItem(item);
        if (item == leftPan) leftPan = null;
        if (item == rightPan) rightPan = null;
    }

    /// <summary>This frame's step at an even speed: down on the heavier side as far as it goes, or back to level.</summary>
    protected void TiltToHeavierSide(float maxAngle)
    {
        if (Imbalance is not { } imbalance) return;
        var goal = MathF.Abs(imbalance) < Tolerance ? 0 : MathF.CopySign(maxAngle, imbalance);
        if (poleAngle != goal) SetPoleAngle(MathUtil.Toward(poleAngle, goal, Speed * Clock.FrameTime));
    }

    protected virtual void SetPoleAngle(float angle)
    {
        beam.SetLocalRotationZ(poleAngle = angle);
        ResetChairPosition();
    }

    void ResetChairPosition()
    {
        leftPan?.SetPosition(leftPoint.Position.X, leftPoint.Position.Y);
        rightPan?.SetPosition(rightPoint.Position.X, rightPoint.Position.Y);
    }
}
