namespace Brambletown.Game;

// A finger in the drawer moves the people up and down.
public sealed partial class StorageBox
{
    /// <summary>The margin beyond the first and the last one, and how much further a finger can pull.</summary>
    const float BOX_GAP_Y = 0.5f, EXTEND_HEIGHT = 3;

    readonly Node box;

    private protected override Node Scrolled => box;

    /// <summary>What fits the screen doesn't scroll, but can be pulled all the same.</summary>
    void UpdateBounds()
    {
        const float screenHeight = 2 * CameraManager.orthographicSize;
        var hidden = boxHeight * Size - screenHeight;
        staticMaxY = hidden > 0 ? hidden / 2 + BOX_GAP_Y : 0;
        moveMaxY = staticMaxY + EXTEND_HEIGHT;
        (staticMinY, moveMinY) = (-staticMaxY, -moveMaxY);
    }
}
