namespace Brambletown.Game;

// The angle at which an item rests, and how it turns there.
public partial class BaseItem
{
    public enum RotateAnimType { Static, Rotation }

    const float ROTATE_ANIM_SPEED = 6;

    /// <summary>So close to its angle, in degrees, a thing needs no turn, or has ended it.</summary>
    const float NoTurn = 3, TurnEnd = 0.4f;

    /// <summary>Degrees: as it is now, and as it will be.</summary>
    public float curModelAngle, targetModelAngle;
    public RotateAnimType rotateAnimType;
    public float rotateAnimSpeed = ROTATE_ANIM_SPEED;

    /// <summary>Takes the resting angle at once.</summary>
    public void ResetAngle(bool needUpdateOffsetY)
    {
        targetModelAngle = CalculateAngle();
        SetLocalRotationZ(targetModelAngle);
        var dir = GetLyingDir(targetModelAngle);
        if (dir < 0) return;
        CalculateModelOffset(dir);
        curModelOffsetX = targetModelOffsetX;
        model.SetLocalX(curModelOffsetX);
        if (needUpdateOffsetY) UpdateTargetModelOffsetY();
        ResetLocalScale();
    }

    /// <summary>Takes its angle and its size at once, as after loading: its parent may be tilted, or it was just let go.</summary>
    protected internal void TakeRest()
    {
        PlayDragRotateAnim(isBack: true);
        EndTurn();
        ResetModelXY();
        if (!isDrag) (zoomAnimType, zoomTime, zoomSize) = (ZoomAnimType.Static, 0, 1);
        SetLocalScale(1, 1);
    }

    /// <summary>Begins to turn, the shorter way.</summary>
    public void RotateToAngle(float angle, float speed)
    {
        curModelAngle = GetLocalRotation();
        MirrorFor(angle);
        rotateAnimSpeed = speed;
        if (MathF.Abs(AngleToTarget) > NoTurn) rotateAnimType = RotateAnimType.Rotation;
        else EndTurn();
    }

    /// <summary>
    /// What lies is mirrored along its height, and in furniture that was turned round it faces the other way. It mustn't be seen to
    /// jump when that changes.
    /// </summary>
    void MirrorFor(float angle)
    {
        var (before, lay) = (Node.LocalScale, GetLyingDir(targetModelAngle) is 0 or 1);
        targetModelAngle = angle;
        ResetLocalScale();
        var (turnsX, turnsY) = (Node.LocalScale.X < 0 != before.X < 0, Node.LocalScale.Y < 0 != before.Y < 0);
        if (turnsX) ResetChildScale();
        if (turnsY) SetLocalRotationZ(curModelAngle += 180);
        else if (turnsX && lay) model.SetLocalX(curModelOffsetX = -curModelOffsetX);
    }

    void LateUpdateRotateAnim()
    {
        if (rotateAnimType != RotateAnimType.Rotation) return;
        var rest = AngleToTarget;
        if (MathF.Abs(rest) < TurnEnd)
        {
            EndTurn();
            return;
        }
        curModelAngle += rest * MathF.Min(Clock.FrameTime * rotateAnimSpeed, 1);
        SetLocalRotationZ(curModelAngle);
    }

    void EndTurn()
    {
        rotateAnimType = RotateAnimType.Static;
        ResetModelAngle();
    }

    /// <summary>From -180 to 180.</summary>
    float AngleToTarget => MathF.IEEERemainder(targetModelAngle - curModelAngle, 360);

    public void ResetModelAngle()
    {
        curModelAngle = targetModelAngle;
        SetLocalRotationZ(curModelAngle);
    }
}
