namespace Brambletown.Game;

// Decorations of a house are made from the entries of the box, and taken away again.
public sealed partial class Scene
{
    /// <summary>From spot to spot, when a new decoration looks for a place.</summary>
    const float HOUSE_DIY_CHECK_DIF = 0.02f;

    /// <summary>These are pulled onto a wall or a floor, and do nothing anywhere else.</summary>
    const string Rollers = "wallpaperchanger";

    /// <summary>A new decoration with all that comes with it. It stands nowhere yet.</summary>
    public BaseItem? CreateHouseDIYItem(HouseDIYData row, BaseItem? parent, Vector2 position)
    {
        if (CreateItem(row.itemId, position.X, position.Y) is not { } item) return null;
        item.archiveData.diyMapId = GetMapId();
        if (parent != null)
        {
            HouseDIYBox.Attach(item, row, parent);
            item.ResetArchiveDataPosition();
        }
        foreach (var child in row.childs) CreateHouseDIYItem(child, item, default);
        item.ResetState();
        item.IsDIYModel(true, resetPlaceResult: true);
        return item;
    }

    /// <summary>An entry was tapped: it comes into the house by itself, left of the box.</summary>
    void PutUp(HouseDIYData row)
    {
        if (row.itemId.StartsWith(Rollers, StringComparison.Ordinal)) return;
        var view = cameraManager.GetPosition().XY;
        var x = view.X - cameraManager.wSize / 3 + Chance.Range(-1f, 1f);
        if (CreateHouseDIYItem(row, null, new(x, view.Y + Chance.Range(-1f, 1f))) is not { } item) return;
        var data = item.itemData;
        if (data.hadDIYModelRange) item.SetPositionY(Chance.Range(data.diyModelWorldMinY, data.diyModelWorldMaxY));
        else if (data.hadDIYTransRange) item.SetPositionY(Chance.Range(data.diyTransWorldMinY, data.diyTransWorldMaxY));
        item.depthSystem.SortSelf(true);
        if (item.IsDIY) FindPlace(item, view);
        else item.DropDown(item.GetPosition().XY, isChosen: false);
        item.UpdateDIYModelY();
    }

    void FindPlace(BaseItem item, Vector2 view)
    {
        const float viewShare = 0.6666f, margin = 1.3f;
        const int fewest = 50;
        var width = cameraManager.wSize * viewShare - margin;
        var checkNum = width < 0 ? fewest : (int)(width / HOUSE_DIY_CHECK_DIF / 2);
        item.CheckDIYPlaceArea(needFindPlacePoint: true, ignoreLRUDColl: true, needMoveAnim: false, checkNum, HOUSE_DIY_CHECK_DIF);
        SetLastTouchDIYItem(item);
        if (item.isDIYPlaceSuccess)
        {
            item.depthSystem.SortBaseNode();
            return;
        }
        // A child that taps on and on gets one that waits for a place, and not a heap.
        foreach (var other in dragItems.ToArray())
            if (other.itemData.id == item.itemData.id && other is { isDrag: false, isDIYPlaceSuccess: false } && DestroyDIYItem(other)) RemoveDragItem(other);
        item.touchUpCameraPosDif = item.GetPosition().XY - view;
        AddDragItem(item);
    }

    /// <summary>
    /// Takes a decoration away with all that it carries, but for people: they fall to the floor, and not onto stairs, which would take the player
    /// along. False if it has to stay.
    /// </summary>
    public bool DestroyDIYItem(BaseItem? item)
    {
        if (item?.DIYCanDestroy() != true) return false;
        var staying = new List<BaseItem>();
        ReleaseStaying(item);
        RemoveItem(item, removeRelationship: true);
        foreach (var left in staying) left.DropDown(left.GetPosition().XY, needCheckPlatform: false);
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
