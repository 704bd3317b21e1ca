namespace Brambletown.Game;

// Somebody is carried about: they turn with the finger, and their arms and legs swing.
public partial class CharacterItem
{
    /// <summary>Carried faster than this to one side, in units a second, they turn that way.</summary>
    const float TurnSpeed = 30;

    /// <summary>Slower movement doesn't swing anything.</summary>
    const float LeastSpeedX = 2, LeastSpeedY = 10 / 3f;

    /// <summary>Where they were at the last step.</summary>
    Vector2? lastMovePos;

    public override void TouchDown(TouchEventData touchEventData)
    {
        base.TouchDown(touchEventData);
        UpdateOperateTime();
    }

    public override void TouchMove(TouchEventData touchEventData)
    {
        base.TouchMove(touchEventData);
        if (!isDrag) return;
        var speed = (touchEventData.curPos.X - touchEventData.lastTouchPos.X) / Clock.FrameTime;
        if (MathF.Abs(speed) > TurnSpeed) FlipDir(turnToLeft: speed < 0);
    }

    public override void TouchUp(TouchEventData touchEventData)
    {
        base.TouchUp(touchEventData);
        if (isTouchDonChangeAction) isTouchDonChangeAction = false;
        else if (actionType == ActionType.ACTION_22) SetAction(ActionType.Normal, false);
        if (!InStorageBox()) GlobalEventSystem.Fire(new(GameEvent.PLACE_CHARACTER, this));
        head?.ResetOffsetAnim();
        UpdateOperateTime();
    }

    /// <summary>The drawer shows those who were touched last on top; being in it changes nothing.</summary>
    public void UpdateOperateTime()
    {
        if (!InStorageBox()) archiveData.operateTime = Clock.LocalTime.Ticks;
    }

    public override void OnMove()
    {
        var position = GetPosition().XY;
        if (lastMovePos is { } last)
        {
            var speed = (position - last) / Clock.FrameTime;
            if (MathF.Abs(speed.X) > LeastSpeedX) animator?.AddPower(speed.X < 0 ? 1 : 2, MathF.Abs(speed.X), isDrag);
            else if (MathF.Abs(speed.Y) > LeastSpeedY) animator?.AddPower(speed.Y < 0 ? 0 : 3, MathF.Abs(speed.Y), isDrag);
        }
        lastMovePos = position;
    }

    /// <summary>Taken off a seat, out of a bed or off the floor, they wake up and stand.</summary>
    public override void OnReleaseAttachItem(BaseItem oldParent)
    {
        base.OnReleaseAttachItem(oldParent);
        if (face?.state != Face.State.EatAndUncomfortable) ChangeFaceAnimation(Face.State.Default, isForceChange: false);
        if (animator != null && animator.animName != CharacterAnimator.AnimName.Idle) SetAction(ActionType.Normal, false);
        ResetComponentState();
        if (leftLeg?.state == Leg.State.Sit || rightLeg?.state == Leg.State.Sit) ChangeLegState(Leg.State.Default);
        lastMovePos = GetPosition().XY;
    }

    /// <summary>In the drawer they stand with a plain face.</summary>
    public override void SetLayer(int layer, int mapId)
    {
        base.SetLayer(layer, mapId);
        if (!InStorageBox()) return;
        SetAction(ActionType.Normal, false);
        SetExpression(Face.Expression.E0);
    }

    /// <summary>Back to where they stood in this place, if nothing else has them.</summary>
    public virtual void ResetPosition()
    {
        if (archiveData.mapId != Scene.Instance.GetMapId() || attachType is AttachType.Place or AttachType.PlacePoint or AttachType.Sit) return;
        SetPosition(archiveData.mapX, archiveData.mapY);
        SetArchiveDataPosition(archiveData.mapX, archiveData.mapY);
    }
}
