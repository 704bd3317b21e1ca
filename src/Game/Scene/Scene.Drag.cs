namespace Brambletown.Game;

// Dragged things lie before all others, the last one picked up nearest.
public sealed partial class Scene
{
    readonly List<BaseItem> dragItems = [];

    public void AddDragItem(BaseItem item)
    {
        if (!dragItems.Contains(item)) dragItems.Add(item);
        if (isDIYModel && item.lastTouchEvtData != null) houseDIYBox?.AddDragItem(item, item.lastTouchEvtData);
    }

    public void RemoveDragItem(BaseItem item) => dragItems.Remove(item);

    void LateUpdateDragItemsZ()
    {
        for (var i = dragItems.Count - 1; i >= 0; i--)
        {
            var item = dragItems[i];
            if (!item.IsAlive() || !item.IsInDragItemList())
            {
                dragItems.RemoveAt(i);
                continue;
            }
            // In the drawer they move with the others.
            if (item.InStorageBox()) continue;
            var z = Math.Max(ZAxisConst.DRAG_ITEM - ZAxisConst.DRAG_ITEM_GAP * i, ZAxisConst.DRAG_HOUSE_DIY_ITEM);
            Try(item, static (item, z) => item.UpdateDragPosition(z), z);
        }
    }
}
