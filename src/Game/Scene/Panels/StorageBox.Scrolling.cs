namespace Brambletown.Game;

// A finger in the drawer moves the people up and down, a little beyond the last one, and they spring back.
public sealed partial class StorageBox
{
    enum StorageBoxMoveType { Static, Follow, Elastic }

    /// <summary>The margin beyond the first and the last one, and how much further a finger can pull.</summary>
    const float BOX_GAP_Y = 0.5f, EXTEND_HEIGHT = 3;

    /// <summary>The node that moves.</summary>
    readonly Node box;

    StorageBoxMoveType sbMoveType;

    /// <summary>Where it moves to.</summary>
    float targetSBY;

    /// <summary>How far it goes: at rest, and while it is pulled.</summary>
    float boxStaticMinY, boxStaticMaxY, boxMoveMinY, boxMoveMaxY;

    public float GetBoxY() => box.LocalPosition.Y;

    public void SetBoxY(float y) => box.LocalPosition = new(box.LocalPosition.X, y, 0);

    /// <summary>A finger takes hold of it, wherever it is going.</summary>
    public void StartTouch() => targetSBY = GetBoxY();

    /// <param name="dy">How far the finger has moved, in the world.</param>
    public void UpdateTouchMoveData(float dy)
    {
        sbMoveType = StorageBoxMoveType.Follow;
        targetSBY = Math.Clamp(targetSBY + dy, boxMoveMinY, boxMoveMaxY);
    }

    public void ReleaseTouch()
    {
        sbMoveType = StorageBoxMoveType.Elastic;
        targetSBY = Math.Clamp(targetSBY, boxStaticMinY, boxStaticMaxY);
    }

    /// <summary>What fits the screen doesn't scroll, but can be pulled all the same.</summary>
    void UpdateBounds()
    {
        const float screenHeight = 2 * CameraManager.orthographicSize;
        var hidden = boxHeight * Size - screenHeight;
        boxStaticMaxY = hidden > 0 ? hidden / 2 + BOX_GAP_Y : 0;
        boxMoveMaxY = boxStaticMaxY + EXTEND_HEIGHT;
        (boxStaticMinY, boxMoveMinY) = (-boxStaticMaxY, -boxMoveMaxY);
    }

    void Scroll()
    {
        if (sbMoveType == StorageBoxMoveType.Static) return;
        const float springSpeed = 5, followTime = 0.03f, nearEnough = 0.005f;
        var way = targetSBY - GetBoxY();
        var share = sbMoveType == StorageBoxMoveType.Elastic ? springSpeed * Clock.FrameTime : Clock.FrameTime / followTime;
        if (share < 1 && MathF.Abs(way) > nearEnough)
        {
            SetBoxY(GetBoxY() + way * share);
            return;
        }
        SetBoxY(targetSBY);
        sbMoveType = StorageBoxMoveType.Static;
    }
}
