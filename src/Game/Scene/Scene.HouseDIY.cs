namespace Brambletown.Game;

// A house of the player's own is furnished from a box of decorations. While that is open, furniture can be moved, and people
// are out of the way.
public sealed partial class Scene
{
    /// <summary>Only a house has one.</summary>
    public HouseDIYBox? houseDIYBox;

    /// <summary>The house is being furnished.</summary>
    bool isDIYModel;

    /// <summary>On the first visit to a house nothing but the button that opens the box can be pressed.</summary>
    bool isOnlyCheckDIYBtn;

    /// <summary>The decoration that was touched last has buttons.</summary>
    BaseItem? lastTouchDIYItem;

    public bool IsDIYModel() => isDIYModel;

    /// <summary>A decoration has been dragged over its list.</summary>
    public void FoldHouseDIYBox() => houseDIYBox?.Fold();

    /// <summary>What decorations make copies of.</summary>
    public Node? GetHouseDIYRope() => houseDIYBox?.rope;

    public Node? GetHouseDIYBtnFlip() => houseDIYBox?.btnDIYFlip;

    /// <summary>Begins to furnish the house.</summary>
    void EnterDIYModel(HouseDIYBox box)
    {
        ReleaseAllTouch();
        SetAllBtnVisible(false);
        box.ChangeOC(isForce: false);
        SetItemsDIYModel(true);
    }

    /// <summary>Closes the box, if it is open.</summary>
    /// <param name="isForce">At once.</param>
    public void ExitDIYModel(bool isForce)
    {
        if (houseDIYBox is not { isOpen: true } box) return;
        // First, as what another finger holds can only find its place while the box is open.
        ReleaseAllTouch();
        box.ChangeOC(isForce);
        SetItemsDIYModel(false);
    }

    /// <summary>Tells everything in the house. At the end, what has found no place goes, and what the furniture hides comes out.</summary>
    public void SetItemsDIYModel(bool val)
    {
        isDIYModel = val;
        BaseItem[] all = [.. items];
        foreach (var item in Enumerable.Reverse(all)) Try(item, static (item, val) => item.IsDIYModel(val, resetPlaceResult: false), val);
        if (val) return;
        foreach (var item in all)
            if (!item.IsDestroy && !item.isDIYPlaceSuccess) DestroyDIYItem(item);
        ResetLastTouchDIYBtn();
        BringOut(all);
    }

    /// <summary>Gives a decoration its buttons, and takes them from the last one.</summary>
    void SetLastTouchDIYItem(BaseItem? item)
    {
        if (!isDIYModel || item == null || item == lastTouchDIYItem || !(item.IsDIY || item.itemData.diyModelDrag)) return;
        ResetLastTouchDIYBtn();
        lastTouchDIYItem = item;
        item.SetDIYBtnVisible(true);
    }

    void ResetLastTouchDIYBtn()
    {
        if (lastTouchDIYItem is { IsDestroy: false } last) last.SetDIYBtnVisible(false);
        lastTouchDIYItem = null;
    }

    /// <summary>Shows which button opens the box, until somebody has pressed it. There is none on a screen that stands upright.</summary>
    void StartOnlyCheckDIYBtn()
    {
        if (houseDIYBox == null || cameraManager.whScale < 1 || SaveManager.Instance.GetBool(SaveManager.IS_CLICK_SCENE_DIY_BTN)) return;
        isOnlyCheckDIYBtn = true;
        houseDIYBox.SetDIYMaskVisible(true);
        Client.Instance.sceneClr?.SetGameViewBtnBackMaskVisible(true);
    }

    /// <param name="needSaveResult">The button was pressed: nobody needs the hint any more.</param>
    public void StopOnlyCheckDIYBtn(bool needSaveResult)
    {
        if (!isOnlyCheckDIYBtn) return;
        isOnlyCheckDIYBtn = false;
        houseDIYBox?.SetDIYMaskVisible(false);
        Client.Instance.sceneClr?.SetGameViewBtnBackMaskVisible(false);
        if (needSaveResult) SaveManager.Instance.SaveBool(SaveManager.IS_CLICK_SCENE_DIY_BTN, true);
    }
}
