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

    /// <summary>Begins to turn, the shorter way.</summary>
    public void RotateToAngle(float angle, float speed)
    {
        targetModelAngle = angle;
        curModelAngle = GetLocalRotation();
        rotateAnimSpeed = speed;
        if (MathF.Abs(AngleToTarget) > NoTurn) rotateAnimType = RotateAnimType.Rotation;
        else EndTurn();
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
