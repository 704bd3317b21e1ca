namespace Brambletown.Game;

// The drawer of people and the strip of moods and poses. Both stay at the right edge of the view.
public sealed partial class Scene
{
    /// <summary>Narrower screens have no room for the way out beside the open strip.</summary>
    const float RoomyScreen = 1.45f;

    /// <summary>Out of sight on a screen that stands upright: there is no room for them.</summary>
    const float Away = 20;

    StorageBox? storageBox;

    /// <summary>None if it couldn't be loaded.</summary>
    ExpressionBox? expressionBox;

    /// <summary>Whether the way out of the place may be shown.</summary>
    bool IsBtnBackShow() => cameraManager.whScale >= RoomyScreen || expressionBox is not { isOpen: true };

    void UpdateBtnBack() => Client.Instance.sceneClr?.SetGameViewBtnBackVisible(IsBtnBackShow());

    /// <summary>The window has another size, or the panels are new.</summary>
    void InitResolution()
    {
        var halfWidth = cameraManager.wSize + (cameraManager.whScale < 1 ? Away : 0);
        if (storageBox != null) storageBox.screenHalfWidth = halfWidth;
        if (expressionBox != null) expressionBox.screenHalfWidth = halfWidth;
        cameraManager.SetPositionX(cameraManager.GetPosition().X);
        UpdateBtnBack();
    }

    void UpdateCameraPosition()
    {
        var x = cameraManager.GetPosition().X;
        storageBox?.SetPositionX(x);
        expressionBox?.SetPositionX(x);
    }

    void LateUpdatePanels()
    {
        storageBox?.LatedUpdate();
        SlideStorageBox();
        expressionBox?.LatedUpdate();
    }

    void ClearPanels()
    {
        storageBox?.Clear();
        expressionBox?.Clear();
        (storageBox, expressionBox) = (null, null);
        sbCameraMoveType = StorageBoxCameraMoveType.Static;
        clrStorageBoxTouchId = Nobody;
    }
}
