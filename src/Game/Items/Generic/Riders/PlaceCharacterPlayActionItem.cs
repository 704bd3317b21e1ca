using Act = Brambletown.Game.CharacterItem.ActionType;

namespace Brambletown.Game;

/// <summary>
/// Whoever is put on it strikes the <see cref="Pose"/> that its row's <c>state</c> names. The parameter "cPoint" ("x+y") is where
/// its place point lies for children. With any "scriptParams" it takes people wherever it stands itself.
/// </summary>
[ScriptType(ItemScriptTypeConst.PLACE_CHARACTER_PLAY_ACTION)]
public class PlaceCharacterPlayActionItem : RiddenItem
{
    /// <summary><see cref="Swing"/> is <see cref="Climb"/> on a model that swings around its 0,0.</summary>
    public enum Pose { Climb = 1, Swing, Yoga1, Yoga2, Yoga3, Yoga4, Yoga5, Yoga6, ActionA1, ActionA2 }

    /// <summary>Degrees to each side, and how many of them it gains and loses in a second.</summary>
    const float MaxShakeAngle = 40, Gain = 8, Loss = 2;

    /// <summary>Radians a second.</summary>
    const float ShakeSpeed = 2;

    bool isforceAttach, isPlayShakeAnim, isDyingOut;

    /// <summary>Where in the swing it is, in radians, and its degrees to each side.</summary>
    float phase, shakeAngle;

    /// <summary>None without "cPoint".</summary>
    Node? placePoint;
    Vector2 childPointPos, originalPointPos;

    Pose pose => (Pose)itemData.state;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        isforceAttach = !Params.IsEmpty;
        if (Params.Key("cPoint", '+') is not { Exists: true } childPoint) return;
        placePoint = platforms?.Select(platform => platform.Find("Point")).FirstOrDefault(point => point != null);
        if (placePoint == null) LogBadData("\"cPoint\" needs a platform with a \"Point\"");
        else (originalPointPos, childPointPos) = (placePoint.LocalPosition.XY, childPoint.Point());
    }

    public override void LateTick()
    {
        base.LateTick();
        if (isPlayShakeAnim)
        {
            shakeAngle = MathUtil.Toward(shakeAngle, MaxShakeAngle, Gain * Clock.FrameTime);
            Swing(ShakeSpeed);
        }
        else if (isDyingOut)
        {
            // The narrower, the quicker.
            if (shakeAngle > 0) Swing(ShakeSpeed * MaxShakeAngle / shakeAngle);
            shakeAngle = MathF.Max(shakeAngle - Loss * Clock.FrameTime, 0);
            isDyingOut = shakeAngle > 0;
            if (!isDyingOut) StopAudio();
        }
    }

    void Swing(float speed)
    {
        phase = (phase + speed * Clock.FrameTime) % MathF.Tau;
        model.SetLocalRotationZ(shakeAngle * MathF.Sin(phase));
    }

    public override bool CanHoldInHand() => characters.Count == 0 && base.CanHoldInHand();

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        if (pose is Pose.Yoga4 or Pose.Yoga5 or Pose.Yoga6) ChangeIfEmpty();
    }

    public override bool CanAttatchItem(BaseItem? item)
    {
        if (IsHeld) return false;
        if (!IsRider(item) || parentItem == null) return base.CanAttatchItem(item);
        return isforceAttach || !IsOutOfReach && base.CanAttatchItem(item);
    }

    public override bool AttachItem(BaseItem? item, DepthType depthType, AttachType attachType, bool updatePosition, int attachTypeIndex)
    {
        var point = item?.IsChild() == true ? childPointPos : originalPointPos;
        placePoint.SetLocalXY(point.X, point.Y);
        var isTaken = base.AttachItem(item, depthType, attachType, updatePosition, attachTypeIndex);
        if (pose == Pose.ActionA1 && !updatePosition) PlayQuicklyClickSound();
        return isTaken;
    }

    protected override void OnGetOn(CharacterItem character, bool isRestored)
    {
        ChangeCharacterState(character, changeToDefault: false);
        if (pose == Pose.Swing) (isPlayShakeAnim, isDyingOut) = (true, false);
    }

    /// <summary>The swing dies out even if somebody else is still on it.</summary>
    protected override void OnGetOff(CharacterItem character)
    {
        ChangeCharacterState(character, changeToDefault: true);
        if (pose == Pose.Swing) (isPlayShakeAnim, isDyingOut) = (false, true);
    }

    public void ChangeCharacterState(CharacterItem character, bool changeToDefault)
    {
        if (changeToDefault) character.SetAction(Act.Normal, false);
        else if (ActionOf(pose) is { } action) character.SetAction(action, false);
        else if (pose is Pose.Climb or Pose.Swing)
        {
            character.ChangeHandState(Hand.State.ClimbLeft);
            character.ChangeLegState(Leg.State.ClimbLeft);
        }
        if (pose == Pose.ActionA1) character.SetExpression(changeToDefault ? Face.Expression.E0 : Face.Expression.E11);
    }

    static Act? ActionOf(Pose pose) => pose switch
    {
        Pose.Yoga1 => Act.Yoga1,
        Pose.Yoga2 => Act.Yoga2,
        Pose.Yoga3 => Act.Yoga3,
        Pose.Yoga4 => Act.Yoga4,
        Pose.Yoga5 => Act.Yoga5,
        Pose.Yoga6 => Act.Yoga6,
        Pose.ActionA1 => Act.ACTION_A_1,
        Pose.ActionA2 => Act.ACTION_A_2,
        _ => null,
    };
}
