namespace Brambletown.Game;

// The drawer slides in and out, is scrolled, and lets people go.
public sealed partial class Scene
{
    enum StorageBoxCameraMoveType { Static, MoveRight, MoveLeft }

    /// <summary>Units a second.</summary>
    const float sbMoveSpeed = 4;

    /// <summary>It closes, opens, or does neither.</summary>
    StorageBoxCameraMoveType sbCameraMoveType;

    /// <summary>The finger that scrolls it: one at a time.</summary>
    int clrStorageBoxTouchId = Nobody;

    /// <summary>True if the press was meant for the drawer's button and for nothing else.</summary>
    bool TouchDownStorageBoxCheck(TouchEventData touch)
    {
        if (storageBox == null) return false;
        switch (Hits.At(touch.curPos, LayerConst.STORAGE_BOX_BTN)?.Node.Name)
        {
            case "Open":
                OpenStorageBox(storageBox);
                return true;
            case "Close":
                CloseStorageBox(storageBox);
                return true;
            case "BtnCharacterCustom":
                Client.Instance.sceneClr?.ChangeScene(SceneType.CHARACTER_CUSTOM, [CharacterCustomView.BACK_TO_SCENE, GetMapId()], needOpenLoadingView: true);
                AudioManager.Instance.PlaySound(AudioConst.BTN_1);
                return true;
        }
        touch.inSBArea = Hits.At(touch.curPos, LayerConst.STORAGE_BOX) != null;
        return false;
    }

    void OpenStorageBox(StorageBox drawer)
    {
        sbCameraMoveType = StorageBoxCameraMoveType.MoveLeft;
        drawer.SetFloorVisible(true);
        drawer.IsOpen(true);
        drawer.PlayBtnCCAnim(appears: true);
        expressionBox?.SetAlpha(0);
        houseDIYBox?.SetAlpha(0);
        AudioManager.Instance.PlaySound(AudioConst.BTN_1);
    }

    void CloseStorageBox(StorageBox drawer)
    {
        sbCameraMoveType = StorageBoxCameraMoveType.MoveRight;
        drawer.SetFloorColliderEnabled(false);
        drawer.IsOpen(false);
        drawer.PlayBtnCCAnim(appears: false);
        AudioManager.Instance.PlaySound(AudioConst.BTN_1);
    }

    void SlideStorageBox()
    {
        if (storageBox == null || sbCameraMoveType == StorageBoxCameraMoveType.Static) return;
        var end = storageBox.isOpen ? StorageBox.OPEN_X : 0;
        MathUtil.Lerp(ref storageBox.difValX, end, sbMoveSpeed);
        storageBox.SetPositionX(cameraManager.GetPosition().X);
        // The others come back when there is room for them again.
        if (areBtnsVisible && !storageBox.isOpen && storageBox.difValX < 0.5f)
        {
            expressionBox?.SetAlpha(1);
            houseDIYBox?.SetAlpha(1);
        }
        if (storageBox.difValX != end) return;
        sbCameraMoveType = StorageBoxCameraMoveType.Static;
        storageBox.SetFloorVisible(storageBox.isOpen);
        storageBox.SetFloorColliderEnabled(storageBox.isOpen);
    }

    void TakeStorageBox(TouchEventData touch)
    {
        if (TakesOver(ref clrStorageBoxTouchId, touch)) storageBox?.StartTouch();
    }

    void TouchMoveStorageBoxCheck(TouchEventData touch)
    {
        if (clrStorageBoxTouchId != touch.fingerId) return;
        storageBox?.UpdateTouchMoveData((touch.curTouchPos.Y - touch.lastTouchScreenPos.Y) * cameraManager.pixelWSize);
    }

    void ReleaseClrStorageBoxTouch(TouchEventData touch)
    {
        if (clrStorageBoxTouchId != touch.fingerId) return;
        clrStorageBoxTouchId = Nobody;
        storageBox?.ReleaseTouch();
    }

    /// <summary>In the drawer, and not on its frame.</summary>
    static bool IsAmongStored(Vector2 point) => Hits.At(point, LayerConst.STORAGE_BOX) is { Node.Name: not "Floor" };

    /// <summary>
    /// Somebody held in the drawer stays there while the finger goes up and down. As soon as it goes to the side, they come out.
    /// </summary>
    bool StaysInStorageBox(TouchEventData touch)
    {
        if (!touch.inSBArea || touch.selectItem is not { isDrag: true } item) return false;
        if (IsAmongStored(touch.curPos)) return true;
        touch.inSBArea = false;
        AttachItemToLayer(item, 0);
        // Where another finger has just taken somebody out, they were closing the gap with the others.
        item.StopMoveAnim();
        item.LeaveWater();
        storageBox?.RemoveItem(item);
        ReleaseClrStorageBoxTouch(touch);
        return false;
    }
}
