namespace Brambletown.Game;

/// <summary>
/// A seesaw on a spring. Whoever gets on or off gives it a push; it swings, creaking, and settles the more tilted the more the
/// weights differ.
/// </summary>
[ScriptType(ItemScriptTypeConst.SEESAW_B), Silent(Hook.DragSound)]
[Needs("Model/Pole/LeftPoint", "Model/Pole/RightPoint")]
public class SeesawBItem : BeamItem<SeesawChairItem>
{
    const float MaxAngle = 8, AnglePerWeight = 0.8f, PushPerWeight = 10, Friction = 8, Rebound = 0.6f;

    /// <summary>The pull changes the speed by 1 in every frame, so it can't be asked to get slower than that.</summary>
    const float RestSpeed = 1, RestAngle = 0.06f;

    float targetPoleAngle, rotateSpeed;

    public bool isPlayAnim { get; private set; }

    public override void OnChildAttachItem(BaseItem child, BaseItem item, AttachType attachType)
    {
        base.OnChildAttachItem(child, item, attachType);
        Push(child, item.GetWeight());
    }

    public override void OnChildReleaseAttachItem(BaseItem child, BaseItem item)
    {
        base.OnChildReleaseAttachItem(child, item);
        Push(child, -item.GetWeight());
    }

    /// <summary>Only what happens on a seat itself pushes, not what a rider takes into their hand.</summary>
    void Push(BaseItem at, float weight)
    {
        if (Imbalance is not { } imbalance) return;
        targetPoleAngle = Math.Clamp(imbalance * AnglePerWeight, -MaxAngle, MaxAngle);
        if (at == leftPan) rotateSpeed += weight * PushPerWeight;
        else if (at == rightPan) rotateSpeed -= weight * PushPerWeight;
        SetSwinging(true);
    }

    void SetSwinging(bool val) => Hum(AudioConst.SEESAW_1, on: isPlayAnim = val);

    public override void LateTick()
    {
        base.LateTick();
        if (!isPlayAnim || Imbalance == null) return;
        rotateSpeed += (rotateSpeed > 0 ? -Friction : Friction) * Clock.FrameTime;
        var distance = MathF.Abs(poleAngle - targetPoleAngle);
        if (MathF.Abs(rotateSpeed) <= RestSpeed && distance < RestAngle)
        {
            rotateSpeed = 0;
            SetPoleAngle(targetPoleAngle);
            SetSwinging(false);
            return;
        }
        // By the frame, not by the second; far from the target it is stronger.
        var pull = Clock.FrameTime * 10 * distance < 1 ? 1 : distance;
        rotateSpeed += MathF.Sign(targetPoleAngle - poleAngle) * pull;
        var angle = poleAngle + rotateSpeed * Clock.FrameTime;
        if (MathF.Abs(angle) >= MaxAngle) rotateSpeed = MathF.CopySign(Rebound * rotateSpeed, -angle);
        SetPoleAngle(Math.Clamp(angle, -MaxAngle, MaxAngle));
    }
}
