namespace Brambletown.Game;

/// <summary>A ball that is dribbled when it is let go below the hand of somebody who stands. A child's bounces are lower and slower.</summary>
[ScriptType(ItemScriptTypeConst.TAKE_PLAY_ANIM_A)]
public class TakePlayAnimAItem : BaseItem
{
    const float PushSpeed = -1.7f, Rebound = 0.8f, ChildPace = 0.6f;

    /// <summary>The heights between which it bounces, counted from <see cref="ReferOffset"/>.</summary>
    const float BottomY = -0.86f, TopY = -0.5f, ChildTopY = -0.7f;

    /// <summary>The forearm's angle with the ball at the bottom, and at a grown-up's top.</summary>
    const float ArmLow = 50, ArmHigh = 42;

    /// <summary>Its top may be so far above the hand when it is let go.</summary>
    const float HandReach = 0.2f;

    /// <summary>From the model of somebody who has it in their left hand.</summary>
    static readonly Vector2 ReferOffset = new(-0.71093f, 0.82747f);

    /// <summary>Who has dribbled it, for as long as it stays in their hand.</summary>
    CharacterItem? targetChar;
    float curY, speed;

    public bool isPlayAnim { get; private set; }

    bool IsLeft => attachType == AttachType.LeftHandTake;

    CharacterItem? StandingHolder => IsHeld
        && parentItem is CharacterItem holder && holder.IsScriptType(ItemScriptTypeConst.CHARACTER) && !holder.IsSit() && !holder.IsLie() ? holder : null;

    public override void TouchDown(TouchEventData touchEventData)
    {
        base.TouchDown(touchEventData);
        isPlayAnim = false;
    }

    public override void TouchUp(TouchEventData touchEventData)
    {
        base.TouchUp(touchEventData);
        if (StandingHolder is not { } holder || moveToTrans == null || coll == null || GetLocalPosition().Y >= HandReach - coll.Size.Y)
        {
            ResetHoldState();
            return;
        }
        (targetChar, isPlayAnim, curY, speed) = (holder, true, TopY, PushSpeed);
        holder.SetHandTakeState(IsLeft, ItemData.HOLD_HAND_STATE.PlayBall);
    }

    public override void LateTick()
    {
        base.LateTick();
        if (!isPlayAnim || targetChar?.model is not { } refer) return;
        var isChild = targetChar.IsChild();
        speed -= Clock.FrameTime;
        curY += speed * Clock.FrameTime * (isChild ? ChildPace : 1);
        var top = isChild ? ChildTopY : TopY;
        if (speed < 0 && curY < BottomY)
        {
            (curY, speed) = (BottomY, -Rebound * speed);
            Sound(AudioConst.BASKETBALL_1);
        }
        else if (speed > 0 && curY > top) (curY, speed) = (top, PushSpeed);

        var side = IsLeft == targetChar.IsWorldFrontSide() ? 1 : -1;
        targetChar.SetHandAngle(IsLeft, isUp: false, float.Lerp(ArmLow, ArmHigh, (curY - BottomY) / (TopY - BottomY)));
        SetPosition(refer.Position.X + ReferOffset.X * side, refer.Position.Y + ReferOffset.Y + curY);
        Node.PointTop(Vector2.UnitY);
    }

    public override void OnParentAttchComplete(BaseItem parent, bool updatePosition)
    {
        base.OnParentAttchComplete(parent, updatePosition);
        if (StandingHolder == null) ResetHoldState();
    }

    public override void SetLayer(int layer, int mapId)
    {
        base.SetLayer(layer, mapId);
        if (layer == GameConst.LAYER_STORAGE_BOX) ResetHoldState();
    }

    public override void OnReleaseAttachItem(BaseItem oldParent)
    {
        base.OnReleaseAttachItem(oldParent);
        isPlayAnim = false;
        targetChar = null;
    }

    /// <summary>From the air back into the hand.</summary>
    void ResetHoldState()
    {
        isPlayAnim = false;
        if (targetChar == null) return;
        targetChar.SetHandTakeState(IsLeft, ItemData.HOLD_HAND_STATE.Normal);
        UpdateHoldPosition();
        SetLocalRotationZ(GetHoldAngle(targetChar.IsChild() ? 1 : 0));
        targetChar = null;
    }
}
