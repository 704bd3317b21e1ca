namespace Brambletown.Game;

// What a thing is part of: the place itself, its distance, or the drawer.
public sealed partial class Scene
{
    const int DistLayer = 1, StorageBoxLayer = 9;

    /// <summary>Moves a thing that hangs on no other into the drawer (9) or into a layer of the place.</summary>
    public void AttachItemToLayer(BaseItem item, int layer)
    {
        if (item.isUIObj || layer != StorageBoxLayer && mapData == null) return;
        item.SetLayer(layer, layer == StorageBoxLayer ? 0 : mapData!.id);
        SetItemParent(item);
        if (layer == StorageBoxLayer) storageBox?.AddItem(item);
    }

    /// <summary>Hangs it below its layer, where it is.</summary>
    void SetItemParent(BaseItem item)
    {
        switch (item.GetLayer())
        {
            case DistLayer:
                item.SetParent(map?.distLayerItem);
                // The sun goes before the clouds.
                depthManager.AddToDistLayer(item.depthSystem, item.IsScriptType(ItemScriptTypeConst.SUN) ? DepthType.Front : DepthType.Ahead);
                break;
            case StorageBoxLayer:
                item.SetParent(storageBox?.itemTrans);
                depthManager.AddToStorageBoxLayer(item.depthSystem, DepthType.Front);
                break;
            default:
                item.SetParent(map?.sceneLayerItem);
                depthManager.AddToSceneLayer(item.depthSystem, DepthType.Ahead);
                break;
        }
    }
}
