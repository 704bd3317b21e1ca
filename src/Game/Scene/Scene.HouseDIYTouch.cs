namespace Brambletown.Game;

// Fingers on the box of decorations: its buttons are pressed, its list is scrolled, and its entries are tapped or pulled out.
public sealed partial class Scene
{
    /// <summary>So far to the side an entry comes out, and so far up or down the list is scrolled instead.</summary>
    const float PullWay = 0.3f, ScrollWay = 0.15f;

    /// <summary>The finger that scrolls the list: one at a time.</summary>
    int clrHouseDIYBoxTouchId = Nobody;

    /// <summary>True if the press was meant for the box, or for the button that turns a decoration.</summary>
    bool TouchDownHouseDIYCheck(TouchEventData touch)
    {
        if (houseDIYBox is not { } box) return false;
        var area = Hits.At(touch.curPos, LayerConst.HOUSE_DIY_CHECK_AREA);
        if (area is { Node.Name: "DragArea" })
        {
            // Nothing comes out of it any more while it slides away.
            if (isDIYModel) TouchDownList(box, touch);
            return true;
        }
        Hits.AllAt(touch.curPos, LayerConst.HOUSE_DIY_BTN, hits);
        foreach (var hit in hits)
            if (PressHouseDIYBtn(box, hit.Node)) return true;
        return area is { Node.Name: "StopClickArea" };
    }

    void TouchDownList(HouseDIYBox box, TouchEventData touch)
    {
        touch.inHouseDIYArea = true;
        touch.touchHouseDIYItem = box.FindEntry(touch.curPos);
        touch.isHouseDIYScroll = false;
        if (touch.touchHouseDIYItem is { } entry) touch.dragHouseDIYItemPosDifVal = touch.curPos - entry.Position.XY;
    }

    void TakeHouseDIYBox(TouchEventData touch)
    {
        if (TakesOver(ref clrHouseDIYBoxTouchId, touch)) houseDIYBox?.StartTouch();
    }

    /// <summary>False if it is no button of the box.</summary>
    bool PressHouseDIYBtn(HouseDIYBox box, Node btn)
    {
        if (btn.Parent == box.menuA) box.TouchMenuABtn(btn);
        else if (btn.Parent == box.menuB) box.TouchMenuBBtn(btn);
        else if (btn == box.btnOpen)
        {
            StopOnlyCheckDIYBtn(needSaveResult: true);
            if (!box.isOpen && box.CanPlayAnim()) Click(() => EnterDIYModel(box));
        }
        else if (btn == box.btnClose)
        {
            // Also while the list makes way or comes back.
            if (box.isOpen) Click(() => ExitDIYModel(isForce: !box.CanPlayAnim()));
        }
        else if (btn == box.btnFold)
        {
            if (box.CanPlayAnim()) Click(box.ChangeFoldState);
        }
        else if (btn.Name == "BtnDIYFlip" && btn.Parent?.Parent?.GetComponent<BaseItem>() is { } item)
        {
            Click(() =>
            {
                item.FlipHorizontal();
                item.UpdateDIYOutlines();
            });
        }
        else return false;
        return true;

        static void Click(Action answer)
        {
            answer();
            AudioManager.Instance.PlaySound(AudioConst.BTN_1);
        }
    }

    void TouchMoveHouseDIYBoxCheck(TouchEventData touch)
    {
        if (houseDIYBox is not { } box || clrHouseDIYBoxTouchId != touch.fingerId && touch.dragHouseDIYItem == null) return;
        // Another finger may have chosen another tab meanwhile.
        if (!touch.touchHouseDIYItem.IsAlive()) touch.touchHouseDIYItem = null;
        if (touch.dragHouseDIYItem != null) CarryOut(box, touch);
        else if (touch is { touchHouseDIYItem: { } pressed, isHouseDIYScroll: true } && box.IsBesideList(touch.curPos)) PullOutBeside(box, pressed, touch);
        else if (touch is { touchHouseDIYItem: { } entry, isHouseDIYScroll: false } && MathF.Abs(touch.curPos.X - touch.touchDownPos.X) > PullWay) PullOut(box, entry, touch);
        else
        {
            touch.isHouseDIYScroll |= MathF.Abs(touch.curPos.Y - touch.touchDownPos.Y) > ScrollWay;
            ScrollList(touch);
        }
    }

    void ScrollList(TouchEventData touch)
    {
        if (clrHouseDIYBoxTouchId == touch.fingerId) houseDIYBox?.UpdateTouchMoveData((touch.curTouchPos.Y - touch.lastTouchScreenPos.Y) * cameraManager.pixelWSize);
    }

    /// <summary>The finger takes a picture of the entry along.</summary>
    static void PullOut(HouseDIYBox box, Node entry, TouchEventData touch)
    {
        touch.dragHouseDIYItem = box.CopyEntry(entry);
        if (touch.dragHouseDIYItem == null) touch.touchHouseDIYItem = null;
        else touch.dragHouseDIYItemPosDifVal = touch.curPos - touch.dragHouseDIYItem.Position.XY;
    }

    /// <summary>Whoever pulls steeply scrolls on the way, and has the thing all the same.</summary>
    void PullOutBeside(HouseDIYBox box, Node entry, TouchEventData touch)
    {
        var grip = touch.dragHouseDIYItemPosDifVal;
        PullOut(box, entry, touch);
        if (touch.dragHouseDIYItem is not { } copy) return;
        // The entry may have stayed behind, where the list ends.
        touch.dragHouseDIYItemPosDifVal = grip;
        copy.SetXY(touch.curPos - grip);
        CarryOut(box, touch);
    }

    /// <summary>Beyond the list, the picture becomes the thing itself, in the same hand.</summary>
    void CarryOut(HouseDIYBox box, TouchEventData touch)
    {
        var copy = touch.dragHouseDIYItem!;
        if (Hits.At(touch.curPos, LayerConst.HOUSE_DIY_CHECK_AREA) is { Node.Name: "DragArea" })
        {
            copy.SetXY(touch.curPos - touch.dragHouseDIYItemPosDifVal);
            return;
        }
        try
        {
            if (HouseDIYBox.FindRow(copy) is { } row) Hand(row, copy.Position.XY, touch);
        }
        catch (Exception failure)
        {
            Log.Failure(copy.Name + " 创建失败 (a decoration can't be made)", failure);
        }
        touch.touchHouseDIYItem = null;
        touch.inHouseDIYArea = false;
        touch.DestroyDragHouseDIYItem();
        ReleaseClrHouseDIYBoxTouch(touch);
    }

    void Hand(HouseDIYData row, Vector2 position, TouchEventData touch)
    {
        if (CreateHouseDIYItem(row, null, position) is not { } item) return;
        item.depthSystem.SortSelf(true);
        touch.selectItem = item;
        touch.edgeWait = float.PositiveInfinity;
        item.TouchDown(touch);
        if (!item.isDrag) item.CheckDrag(position + touch.dragHouseDIYItemPosDifVal, touch.inSBArea);
        SetLastTouchDIYItem(item);
    }

    void TouchUpHouseDIYBoxCheck(TouchEventData touch)
    {
        if (touch is { isTap: true, touchHouseDIYItem: { } entry, isHouseDIYScroll: false, dragHouseDIYItem: null } && houseDIYBox?.CanPlayAnim() == true
            && HouseDIYBox.FindRow(entry) is { } row) PutUp(row);
        if (touch.dragHouseDIYItem == null) ScrollList(touch);
        touch.touchHouseDIYItem = null;
        touch.DestroyDragHouseDIYItem();
        ReleaseClrHouseDIYBoxTouch(touch);
    }

    void ReleaseClrHouseDIYBoxTouch(TouchEventData touch)
    {
        if (clrHouseDIYBoxTouchId != touch.fingerId) return;
        clrHouseDIYBoxTouchId = Nobody;
        houseDIYBox?.ReleaseTouch();
    }
}
