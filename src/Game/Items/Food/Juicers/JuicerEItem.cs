using System.Text.Json.Nodes;

namespace Brambletown.Game;

/// <summary>
/// A jug that shakes a food into juice, while the needle "Point" swings out. Held to a cup or a mouth it tilts, and gives all
/// of it at once. Two white skeletons take the juice's colour: "Spine2" is the juice, "Spine1" what splashes while it shakes.
/// <c>scriptParams</c> names their animations, in this order.
/// </summary>
[ScriptType(ItemScriptTypeConst.JUICER_E), Saves(AttributeName.STATE, AlwaysState = true), Silent(Hook.DragSound)]
[Needs("Model/Spine1", "Model/Spine2", "Model/Point")]
[ReadsBack(AttributeName.BODY_COLOR)]
public class JuicerEItem : ServingItem
{
    public enum AnimStage { Static, Shake, Fill }

    const float ShakeTime = 5, ShakeRange = 0.02f;
    const float GrowUpTime = 1.4f;
    const float PointerSpeed = 2, PointerRest = 0.1f;

    SkeletalAnimation animOut = null!, animIn = null!;
    Stages<AnimStage> work;
    Jitter jitter;
    Node pointer = null!;
    float pointerAngle, pointerTargetAngle;

    public AnimStage animStage => work.Now;

    protected override bool CanServe => animStage == AnimStage.Fill;

    protected override float TiltSpeed => 4;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        (animOut, animIn) = (Child<SkeletalAnimation>("Spine1"), Child<SkeletalAnimation>("Spine2"));
        pointer = Child("Point");
        jitter = new(Child(""));
        SetJuicerColor(data.state == 0 ? itemData.bodyColor : data.bodyColor);
        Go(data.state == 0 ? AnimStage.Static : AnimStage.Fill);
    }

    void Go(AnimStage stage)
    {
        work.Go(stage);
        archiveData.state = stage == AnimStage.Static ? 0 : 1;
        animIn.Node.Active = stage != AnimStage.Static;
        animOut.Node.Active = stage == AnimStage.Shake;
        pointerTargetAngle = stage == AnimStage.Shake ? Chance.Range(30, 60) * (Chance.Range(0, 2) == 0 ? -1 : 1) : 0;
        Hum(itemData.dragSound, on: stage == AnimStage.Shake);
    }

    public bool CanUse() => animStage != AnimStage.Shake;

    public override bool CanPlaceItem(BaseItem? item) => CanUse() && IsBareFood(item) && base.CanPlaceItem(item);

    public override bool AttachItem(BaseItem? item, DepthType depthType, AttachType attachType, bool updatePosition, int attachTypeIndex)
    {
        if (!base.AttachItem(item, depthType, attachType, updatePosition, -1)) return false;
        if (item is not FoodItem food || !MakeJuice(food)) return true;
        food.SetAllCollidersEnabled(false);
        food.Node.Active = false;
        food.RemoveSelf();
        return true;
    }

    public bool MakeJuice(FoodItem food)
    {
        if (!CanUse()) return false;
        RecoverNormal();
        SetJuicerColor(food.GetJuicerColor());
        Go(AnimStage.Shake);
        animIn.StartOver(Params.Text(0), false);
        animOut.StartOver(Params.Text(1), false);
        // Or it would be seen full for a frame.
        animIn.Update(0);
        return true;
    }

    public void SetJuicerColor(Color color) => animIn.Color = animOut.Color = color.WithAlpha(1);

    public override Color GetBodyColor() => animOut.Color;

    public override void LateTick()
    {
        base.LateTick();
        UpdateKettleState();
        SetPointerRotaion();
        if (work.Step() != AnimStage.Shake) return;
        jitter.Jump(ShakeRange);
        if (work.Time < ShakeTime) return;
        jitter.Rest();
        Go(AnimStage.Fill);
    }

    /// <summary>The angle is the dial's own: measured in the world, a tilt of the jug would leave the needle crooked.</summary>
    void SetPointerRotaion()
    {
        if (pointerAngle == pointerTargetAngle) return;
        var rest = (pointerTargetAngle - pointerAngle) * MathF.Max(1 - PointerSpeed * Clock.FrameTime, 0);
        pointerAngle = MathF.Abs(rest) < PointerRest ? pointerTargetAngle : pointerTargetAngle - rest;
        pointer.SetLocalRotationZ(pointerAngle);
    }

    /// <summary>Pours, once it is tilted all the way.</summary>
    protected virtual void UpdateKettleState()
    {
        if (targetItem == null || rotateAnimType != RotateAnimType.Static) return;
        GameUtil.OnWaterContainerCollItem(targetItem, GrowUpTime, animIn.Color, addFill: 1);
        RecoverNormal();
        Go(AnimStage.Static);
    }

    public override void PackData(JsonObject json)
    {
        base.PackData(json);
        if (animStage != AnimStage.Static) PackArchiveData(json, AttributeName.BODY_COLOR, animOut.Color);
    }
}
