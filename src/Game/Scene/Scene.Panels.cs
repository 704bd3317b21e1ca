namespace Brambletown.Game;

// The drawer of people, the strip of moods and poses, and in a house the box of decorations. All stay at the right edge of the view.
public sealed partial class Scene
{
    /// <summary>Narrower screens have no room for the way out beside the open strip.</summary>
    const float RoomyScreen = 1.45f;

    /// <summary>Out of sight on a screen that stands upright: there is no room for them.</summary>
    const float Away = 20;

    StorageBox? storageBox;

    /// <summary>None if it couldn't be loaded.</summary>
    ExpressionBox? expressionBox;

    /// <summary>False while something else needs their room.</summary>
    bool areBtnsVisible = true;

    /// <summary>Whether there is room for the way out of the place.</summary>
    public bool IsBtnBackShow() => cameraManager.whScale >= RoomyScreen || expressionBox is not { isOpen: true };

    void UpdateBtnBack() => Client.Instance.sceneClr?.SetGameViewBtnBackVisible(areBtnsVisible);

    /// <summary>Shows or hides all panels and the way out.</summary>
    public void SetAllBtnVisible(bool val)
    {
        areBtnsVisible = val;
        SetStorageBoxVisible(val);
        SetExpressionBoxAlpha(val ? 1 : 0);
        SetHouseDIYBoxAlpha(val ? 1 : 0);
        UpdateBtnBack();
    }

    public void SetStorageBoxVisible(bool val) => storageBox?.SetVisible(val);

    /// <summary>Beside the open drawer there is no room for the strip: it stays hidden then.</summary>
    public void SetExpressionBoxAlpha(float val)
    {
        if (val < 1 || storageBox is not { isOpen: true }) expressionBox?.SetAlpha(val);
    }

    /// <inheritdoc cref="SetExpressionBoxAlpha"/>
    public void SetHouseDIYBoxAlpha(float val)
    {
        if (val < 1 || storageBox is not { isOpen: true }) houseDIYBox?.SetAlpha(val);
    }

    /// <summary>The window has another size, or the panels are new.</summary>
    void InitResolution()
    {
        var halfWidth = cameraManager.wSize + (cameraManager.whScale < 1 ? Away : 0);
        if (storageBox != null) storageBox.screenHalfWidth = halfWidth;
        if (expressionBox != null) expressionBox.screenHalfWidth = halfWidth;
        houseDIYBox?.SetScreenWidth(halfWidth);
        if (cameraManager.whScale < 1)
        {
            StopOnlyCheckDIYBtn(needSaveResult: false);
            ExitDIYModel(isForce: true);
        }
        cameraManager.SetPositionX(cameraManager.curX);
        UpdateBtnBack();
    }

    void UpdateCameraPosition()
    {
        var x = cameraManager.GetPosition().X;
        storageBox?.SetPositionX(x);
        expressionBox?.SetPositionX(x);
        houseDIYBox?.SetPositionX(x);
    }

    void LateUpdatePanels()
    {
        storageBox?.LatedUpdate();
        SlideStorageBox();
        expressionBox?.LatedUpdate();
        houseDIYBox?.LatedUpdate(hadDragItem: dragItems.Exists(static item => item.isDrag));
    }

    void ClearPanels()
    {
        storageBox?.Clear();
        expressionBox?.Clear();
        houseDIYBox?.Clear();
        (storageBox, expressionBox, houseDIYBox) = (null, null, null);
        areBtnsVisible = true;
        sbCameraMoveType = StorageBoxCameraMoveType.Static;
        clrStorageBoxTouchId = clrHouseDIYBoxTouchId = Nobody;
    }
}
