namespace Brambletown.Game;

// Where the model node is. A thing that lies has it elsewhere, so that it touches what it lies on.
public partial class BaseItem
{
    /// <summary>Units a second.</summary>
    const float ModelSpeed = 4;

    /// <summary>As drawn, as it is now, and as it will be.</summary>
    public float originalModelOffsetX, originalModelOffsetY;
    public float curModelOffsetX, curModelOffsetY, targetModelOffsetX, targetModelOffsetY;

    /// <summary>How a thing lies at that angle: 0 and 1 on its sides, 2 on its head, and -1 if it stands.</summary>
    protected static int GetLyingDir(float angle) => angle switch
    {
        180 or -180 => 2,
        > 60 => 0,
        < -60 => 1,
        _ => -1,
    };

    /// <summary>Where the model node will be for a thing that lies so; see <see cref="GetLyingDir"/>.</summary>
    public void CalculateModelOffset(int dir)
    {
        if (coll == null) return;
        (targetModelOffsetX, targetModelOffsetY) = dir switch
        {
            0 => (coll.Size.X / 2 - coll.Offset.X, originalModelOffsetY - coll.Size.Y / 2),
            1 => (-coll.Size.X / 2 - coll.Offset.X, originalModelOffsetY - coll.Size.Y / 2),
            2 => (originalModelOffsetX, -originalModelOffsetY),
            _ => (targetModelOffsetX, targetModelOffsetY),
        };
    }

    /// <summary>What lies is shifted by the size of its box, which has changed.</summary>
    void LieAnew()
    {
        if (GetLyingDir(targetModelAngle) is not (>= 0 and var dir)) return;
        CalculateModelOffset(dir);
        ResetModelXY();
    }

    void LateUpdateModelMoveAnim()
    {
        if (itemData.hadDIYModelRange || curModelOffsetX == targetModelOffsetX && curModelOffsetY == targetModelOffsetY) return;
        MathUtil.Lerp(ref curModelOffsetX, targetModelOffsetX, ModelSpeed);
        MathUtil.Lerp(ref curModelOffsetY, targetModelOffsetY, ModelSpeed);
        model.SetLocalXY(curModelOffsetX, curModelOffsetY);
    }

    /// <summary>One frame of the trembling of whoever gets an electric shock.</summary>
    protected void ShakeFromShock() =>
        model.SetLocalXYZ(curModelOffsetX + Chance.Range(-0.03f, 0.03f), curModelOffsetY + Chance.Range(-0.04f, 0.04f), 0);

    /// <summary>Puts the model node where it will be.</summary>
    public void ResetModelXY()
    {
        curModelOffsetX = targetModelOffsetX;
        model.SetLocalX(curModelOffsetX);
        UpdateTargetModelOffsetY();
    }

    public void UpdateTargetModelOffsetY()
    {
        curModelOffsetY = targetModelOffsetY;
        model.SetLocalY(curModelOffsetY);
    }
}
