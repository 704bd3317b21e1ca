namespace Brambletown.Game;

// The angle at which an item rests, and how it turns there.
public partial class BaseItem
{
    public enum RotateAnimType { Static, Rotation }

    const float ROTATE_ANIM_SPEED = 6;

    /// <summary>Degrees: as it is now, and as it will be.</summary>
    public float curModelAngle, targetModelAngle;
    public RotateAnimType rotateAnimType;
    public float rotateAnimSpeed = ROTATE_ANIM_SPEED;

    /// <summary>Where the model node is drawn, where it is now and where it will be.</summary>
    public float originalModelOffsetX, originalModelOffsetY;
    public float curModelOffsetX, curModelOffsetY, targetModelOffsetX, targetModelOffsetY;

    /// <summary>Whole degrees, from what it hangs on and how.</summary>
    public virtual int CalculateAngle() => itemData.normalAngle;

    /// <summary>Takes the resting angle at once.</summary>
    public void ResetAngle(bool needUpdateOffsetY)
    {
    }

    /// <summary>Begins to turn.</summary>
    public void RotateToAngle(float angle, float speed)
    {
    }

    /// <summary>Where the model node goes for a thing that lies: 0 and 1 on its sides, 2 on its head.</summary>
    public void CalculateModelOffset(int dir)
    {
    }

    public void ResetModelAngle()
    {
    }

    public void ResetModelXY()
    {
    }

    public void UpdateTargetModelOffsetY()
    {
    }
}
