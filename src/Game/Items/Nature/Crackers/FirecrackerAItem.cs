/*
 * Switches between rest and crackling, which decides the skeleton's animation, the humming sound
 * and the child given to FeelLike. Apart from that, it turns RotateObj to suit the hand that holds
 * it: OnParentChange sets the target angle and LateTick eases toward it. ShowGrip runs again after
 * a change of parent or collider and enables at most one of the two polygons. Init has to find the
 * skeleton, the names and the polygons before it calls ShowGrip and SetState.
 */
namespace Brambletown.Game;

/// <summary>
/// A string of crackers, which a tap sets crackling and another one silences. <c>scriptParams</c> has the skeleton's animations
/// for both: "rest|crackle1,crackle2". In a hand "RotateObj" swings round, and one of the model's two polygons covers it there:
/// the first in a left hand, the second in a right one.
/// </summary>
[ScriptType(ItemScriptTypeConst.FIRECRACKRE_A), Saves(AttributeName.STATE), Silent(Hook.DragSound)]
[Needs("Model/RotateObj", "Model/State1", "Model/State2")]
public class FirecrackerAItem : BaseItem
{
    public enum State { STATIC, PLAY }

    const float TurnSpeed = 6.8f, SnapAngle = 0.6f;

    Node rotateObj = null!;
    QvAnimation? skelAnim;
    string[] staticAnimNames = [], playAnimNames = [];
    PolygonCollider[] holdColls = [];
    float curRotateAngle, targetRotateAngle;

    public State state => (State)archiveData.state;

    bool IsInHand => parentItem != null && IsHeld;

    bool IsInLeftHand => attachType == AttachType.LeftHandTake;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        rotateObj = Child("RotateObj");
        if (rotateObj.GetComponentInTree<SkeletalAnimation>() is { } figure) skelAnim = new(figure);
        (staticAnimNames, playAnimNames) = (Params.Split('|').Piece(0).Texts(), Params.Split('|').Piece(1).Texts());
        holdColls = [.. Child("").GetComponents<PolygonCollider>()];
        ShowGrip();
        // Any saved number but 0 becomes PLAY, and SetState stores it as 1 and starts the
        // animation and sound that go with it.
        SetState(data.state == 0 ? State.STATIC : State.PLAY);
    }

    public virtual void SetState(State val)
    {
        archiveData.state = (int)val;
        var isPlaying = val == State.PLAY;
        // With no names for the new state the skeleton isn't told to play anything, but the sound
        // and the feel still change.
        if ((isPlaying ? playAnimNames : staticAnimNames) is [_, ..] names) skelAnim?.Play(Chance.Pick(names), isLoop: isPlaying);
        Hum(itemData.dragSound, on: isPlaying);
        FeelLike(Child(isPlaying ? "State2" : "State1"));
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        if (skelAnim == null) return;
        SetState(state == State.PLAY ? State.STATIC : State.PLAY);
        Sound(AudioConst.BTN_1);
    }

    public override void LateTick()
    {
        base.LateTick();
        if (curRotateAngle == targetRotateAngle) return;
        // The remainder takes the shorter way round: from 350 to 10 is 20, not -340. With 30
        // degrees to go and a frame of 0.05 s, 34% is covered and 19.8 are left. The Min keeps a
        // long frame from overshooting.
        var rest = MathF.IEEERemainder(targetRotateAngle - curRotateAngle, 360) * (1 - MathF.Min(TurnSpeed * Clock.FrameTime, 1));
        // Easing alone would only creep closer; the snap makes both angles equal, so the early
        // return above can end the turning.
        curRotateAngle = MathF.Abs(rest) < SnapAngle ? targetRotateAngle : targetRotateAngle - rest;
        rotateObj.SetLocalRotationZ(curRotateAngle);
    }

    protected override void OnParentChange(bool updatePosition)
    {
        base.OnParentChange(updatePosition);
        targetRotateAngle = !IsInHand ? 0 : IsInLeftHand ? -GetHoldAngle(0) : GetHoldAngle(0);
        ShowGrip();
    }

    /// <summary>What shuts their holder in switches only the boxes.</summary>
    public override void SetColliderEnabled(bool val)
    {
        base.SetColliderEnabled(val);
        ShowGrip();
    }

    void ShowGrip()
    {
        var canBeFelt = IsInHand && coll is { Enabled: true };
        if (holdColls is [var left, var right]) (left.Enabled, right.Enabled) = (canBeFelt && IsInLeftHand, canBeFelt && !IsInLeftHand);
        else LogBadData("the model should have two polygons as guides", text: "配置错误！");
    }
}
