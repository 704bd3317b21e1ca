namespace Brambletown.Game;

// What a thing is part of: the place itself, its distance, or the drawer.
public sealed partial class Scene
{
    /// <summary>Moves a thing that hangs on no other into the drawer (9) or into a layer of the place.</summary>
    public void AttachItemToLayer(BaseItem item, int layer)
    {
        if (item.isUIObj || layer != GameConst.LAYER_STORAGE_BOX && mapData == null) return;
        item.SetLayer(layer, layer == GameConst.LAYER_STORAGE_BOX ? 0 : mapData!.id);
        SetItemParent(item);
        if (layer == GameConst.LAYER_STORAGE_BOX) storageBox?.AddItem(item);
    }

    /// <summary>Hangs it below its layer, where it is.</summary>
    void SetItemParent(BaseItem item)
    {
        switch (item.GetLayer())
        {
            case GameConst.LAYER_DIST:
                item.SetParent(map?.distLayerItem);
                // The sun goes before the clouds.
                depthManager.AddToDistLayer(item.depthSystem, item.IsScriptType(ItemScriptTypeConst.SUN) ? DepthType.Front : DepthType.Ahead);
                break;
            case GameConst.LAYER_STORAGE_BOX:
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
