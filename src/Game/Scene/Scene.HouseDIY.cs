namespace Brambletown.Game;

// A house of the player's own is furnished from a box of decorations.
public sealed partial class Scene
{
    /// <summary>Only a house has one.</summary>
    public HouseDIYBox? houseDIYBox;

    /// <summary>On the first visit to a house nothing but the button that opens the box can be pressed.</summary>
    bool isOnlyCheckDIYBtn;

    /// <summary>A decoration has been dragged over its list.</summary>
    public void FoldHouseDIYBox() => houseDIYBox?.Fold();

    /// <summary>What decorations make copies of.</summary>
    public Node? GetHouseDIYRope() => houseDIYBox?.rope;

    public Node? GetHouseDIYBtnFlip() => houseDIYBox?.btnDIYFlip;

    /// <param name="needSaveResult">The button was pressed: nobody needs the hint any more.</param>
    public void StopOnlyCheckDIYBtn(bool needSaveResult)
    {
        if (!isOnlyCheckDIYBtn) return;
        isOnlyCheckDIYBtn = false;
        houseDIYBox?.SetDIYMaskVisible(false);
        Client.Instance.sceneClr?.SetGameViewBtnBackMaskVisible(false);
        if (needSaveResult) SaveManager.Instance.SaveBool(SaveManager.IS_CLICK_SCENE_DIY_BTN, true);
    }

    /// <summary>Takes a decoration away with all that it carries, but for people: they fall. False if it has to stay.</summary>
    public bool DestroyDIYItem(BaseItem? item)
    {
        if (item?.DIYCanDestroy() != true) return false;
        var staying = new List<BaseItem>();
        ReleaseStaying(item);
        RemoveItem(item, removeRelationship: true);
        foreach (var left in staying) Fall(left);
        return true;

        void ReleaseStaying(BaseItem from)
        {
            foreach (var child in from.childItems.LastFirst)
            {
                if (child.DIYCanDestroy()) ReleaseStaying(child);
                else
                {
                    from.ReleaseAttachItem(child);
                    staying.Add(child);
                }
            }
        }
    }
}
