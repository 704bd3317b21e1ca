namespace Brambletown.Game;

/// <summary>Where the depth trees of a place begin: one for what is near, one for the distance, one for the drawer.</summary>
public sealed class DepthManager : Singleton<DepthManager>
{
    public DepthSystem? sceneLayer, distLayer, storageBoxLayer;

    public void Init(DepthSystem sceneLayer, DepthSystem distLayer, DepthSystem? storageBoxLayer)
    {
        this.sceneLayer = AsRoot(sceneLayer);
        this.distLayer = AsRoot(distLayer);
        this.storageBoxLayer = AsRoot(storageBoxLayer);
    }

    public void AddToSceneLayer(DepthSystem node, DepthType depthType) => sceneLayer?.AddChildNode(node, depthType, false);

    public void AddToDistLayer(DepthSystem node, DepthType depthType) => distLayer?.AddChildNode(node, depthType, false);

    public void AddToStorageBoxLayer(DepthSystem node, DepthType depthType) => storageBoxLayer?.AddChildNode(node, depthType, false);

    /// <param name="needUpdatePos">Moves everything to the depth that follows.</param>
    public void SortSceneLayer(bool needUpdatePos) => sceneLayer?.SortSelf(needUpdatePos);

    public void SortDistLayer(bool needUpdatePos) => distLayer?.SortSelf(needUpdatePos);

    public void SortStorageBoxLayer(bool needUpdatePos) => storageBoxLayer?.SortSelf(needUpdatePos);

    /// <summary>The place is left. The drawer goes along.</summary>
    public void Clear() => sceneLayer = distLayer = null;

    [return: System.Diagnostics.CodeAnalysis.NotNullIfNotNull(nameof(root))]
    static DepthSystem? AsRoot(DepthSystem? root)
    {
        if (root != null) root.baseNode = root;
        return root;
    }
}
