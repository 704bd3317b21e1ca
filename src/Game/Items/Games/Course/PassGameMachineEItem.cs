/*
 * Swings a platform round a small circle and seats riders at two points on it. AttachItem draws or
 * restores the wanted point, GetPlacePoint answers with one of the two, and the point where a
 * character ends up decides their pose and face. Step eases radius and speed in and out, and moves
 * the platform and both points by shares of one offset. Switching gives new faces to those in
 * characters, while their poses last from AttachItem to ReleaseAttachItem.
 */
namespace Brambletown.Game;

/// <summary>A platform that wobbles along a small circle. Of its two riders one lies back and dozes off, and one keeps their balance.</summary>
[ScriptType(ItemScriptTypeConst.PASS_GAME_MACHINE_E), Needs("Model/Platform/Point/Point1", "Model/Platform/Point/Point2")]
public class PassGameMachineEItem : CourseMachineItem
{
    const float targetRadius = 0.3f, targetSpeed = 6, LyingAngle = 70;

    /// <summary>A wobble that is smaller than this isn't seen, and ends.</summary>
    const float Still = 0.001f;

    static readonly Vector2 ChildOffset = new(-0.372f, -0.213f);

    readonly List<CharacterItem> characters = [];
    Node body = null!, placePoint1 = null!, placePoint2 = null!;
    Vector2 originalBodyPos, originalPlacePoint1Pos, originalPlacePoint2Pos, adultPos;
    float curRadius, curSpeed;
    bool wantsPoint1;

    public enum Riding { Off, Dozing, Balancing }

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        (body, placePoint1, placePoint2) = (Child("Platform"), Child("Platform/Point/Point1"), Child("Platform/Point/Point2"));
        (originalBodyPos, originalPlacePoint2Pos) = (body.LocalPosition.XY, placePoint2.LocalPosition.XY);
        originalPlacePoint1Pos = adultPos = placePoint1.LocalPosition.XY;
        placePoint1.SetLocalRotationZ(LyingAngle);
    }

    public override void UpdateState(StateEnum stateEnum)
    {
        base.UpdateState(stateEnum);
        foreach (var character in characters) ShowFace(character, RidingOf(character));
    }

    /// <summary>
    /// The wish counts only while both points are free. With point 2 taken a newcomer gets point 1
    /// whatever was drawn, and with point 1 taken they get point 2.
    /// </summary>
    public override Node GetPlacePoint() => placePoint1.ChildCount == 0 && (placePoint2.ChildCount > 0 || wantsPoint1) ? placePoint1 : placePoint2;

    public override bool AttachItem(BaseItem? item, DepthType depthType, AttachType attachType, bool updatePosition, int attachTypeIndex)
    {
        // The index is the number of the point, and is saved: only a newcomer gets theirs by chance.
        wantsPoint1 = attachTypeIndex > 0 ? attachTypeIndex == 1 : Chance.Range(0, 2) == 0;
        if (!base.AttachItem(item, depthType, attachType, updatePosition, attachTypeIndex)) return false;
        // Notes where it really landed, which needn't be the point asked for: with 2 asked for but
        // taken, it gets 1.
        item!.attachTypeIndex = item.Node.Parent == placePoint1 ? 1 : 2;
        if (item is not CharacterItem character || !item.IsScriptType(ItemScriptTypeConst.CHARACTER)) return true;
        var riding = RidingOf(character);
        // Step adds its offset to originalPlacePoint1Pos, so a child's shift has to be in there
        // and not only on the node, or the next wobble would undo it.
        if (riding == Riding.Dozing) placePoint1.SetLocalXY(originalPlacePoint1Pos = character.IsChild() ? adultPos + ChildOffset : adultPos);
        // The rider who stands is drawn behind the one who lies.
        else if (characters.Count > 0 && depthSystem.frontNodes.Count == 2) depthSystem.frontNodes.Reverse();
        ChangeCharacterState(character, riding);
        characters.Add(character);
        return true;
    }

    public override void ReleaseAttachItem(BaseItem item)
    {
        base.ReleaseAttachItem(item);
        // Remove fails for whatever was never given a pose, such as a thing that isn't a
        // character, and then nothing is reset.
        if (item is CharacterItem character && characters.Remove(character)) ChangeCharacterState(character, Riding.Off);
    }

    public void ChangeCharacterState(CharacterItem character, Riding changeType)
    {
        if (changeType == Riding.Off) character.SetExpression(Face.Expression.E0);
        else if (IsRunning) ShowFace(character, changeType);
        character.ChangeHeadState(changeType == Riding.Dozing ? Head.State.RightBendA : Head.State.Default);
        character.ChangeHandState(changeType switch { Riding.Dozing => Hand.State.LIFT_UP_A, Riding.Balancing => Hand.State.ACTION_8, _ => Hand.State.Default });
        character.ChangeLegState(changeType == Riding.Off ? Leg.State.Default : Leg.State.RightBendA);
    }

    protected override void Step()
    {
        if (!IsRunning && curRadius == 0) return;
        // The cap keeps a frame longer than a second from overshooting the targets. A frame of
        // 0.02 seconds covers 2 percent of what is left.
        var share = MathF.Min(Clock.FrameTime, 1);
        curRadius = float.Lerp(curRadius, IsRunning ? targetRadius : 0, share);
        curSpeed = float.Lerp(curSpeed, IsRunning ? targetSpeed : 0, share);
        // Easing alone would only come nearer to 0. Set to 0, the radius puts all three parts back
        // in place in this frame, and lets Step return early from then on; from 0.3 that takes
        // about 5.7 seconds.
        if (!IsRunning && curRadius < Still) curRadius = curSpeed = 0;
        curVal = (curVal + curSpeed * Clock.FrameTime) % MathF.Tau;

        var offset = new Vector2(MathF.Sin(curVal), MathF.Cos(curVal)) * curRadius;
        Set(body, originalBodyPos + offset, offset.X * 15);
        Set(placePoint1, originalPlacePoint1Pos + offset * 0.2f, offset.X * 4 + LyingAngle);
        Set(placePoint2, originalPlacePoint2Pos + offset * new Vector2(0.2f, 0.1f), offset.X * 10);

        static void Set(Node node, Vector2 position, float angle)
        {
            node.SetLocalXY(position);
            node.SetLocalRotationZ(angle);
        }
    }

    Riding RidingOf(CharacterItem character) => character.Node.Parent == placePoint1 ? Riding.Dozing : Riding.Balancing;

    void ShowFace(CharacterItem character, Riding riding)
    {
        if (riding == Riding.Dozing) character.SetExpression(IsRunning ? Face.Expression.E11 : Face.Expression.E0);
        else character.ChangeFaceAnimation(IsRunning ? Face.State.KeepHappy : Face.State.Default, isForceChange: true);
    }
}
