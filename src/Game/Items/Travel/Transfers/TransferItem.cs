namespace Brambletown.Game;

/// <summary>
/// A vehicle that takes its load to another place. What is attached to it is saved in an <see cref="ArchiveContainerData"/> and
/// not with the place, and the next vehicle of that container to be built adopts it.
/// </summary>
public abstract class TransferItem : BaseItem
{
    /// <summary>The map id of its container. With 0 it has none: it adopts nobody and doesn't leave.</summary>
    public int containerLayer
    {
        get;
        // A saved link to its load would point at what has long been unloaded at the other end.
        protected set => (field, saveChildNodesData) = (value, value == 0);
    }

    /// <summary>Where the trip leads.</summary>
    public int changeSceneId { get; protected set; }

    /// <summary>This trip has asked for the other place.</summary>
    protected bool isTransfer { get; private set; }

    public int GetContainerLayer() => containerLayer;

    /// <summary>What can't be taken to another place, such as a tool with a dock, falls past.</summary>
    public override bool CanAttatchItem(BaseItem? item) => item is { itemData.dontPutOtherScene: false } && base.CanAttatchItem(item);

    public override void SetChildItemLayer(BaseItem? item, int layer, int mapId) =>
        base.SetChildItemLayer(item, layer, containerLayer == 0 ? mapId : containerLayer);

    /// <summary>Called by the scene before any <c>ResetState</c>: attaches the items of its container that have no parent.</summary>
    public void AdoptLoad(BaseItem[] items)
    {
        if (containerLayer == 0) return;
        var kind = GetAttachTypeByPlaceAttachType(itemData.placeAttachType);
        // People come out of their drawers, and all else out of the container. Who stood before whom is their records' to say.
        foreach (var item in items.OrderBy(static item => item.archiveData.loadOrder))
        {
            // One with a putParentItemIndex goes back into a rider's hand by itself.
            if (item is not { isDestroy: false, parentItem: null, archiveData: { putParentItemIndex: "" } data } || data.mapId != containerLayer) continue;
            if (AttachItem(item, itemData.placeSortType, kind, updatePosition: true, attachTypeIndex: -1)) item.ReturnTo(data.localX, data.localY);
        }
        ResetAllArchiveDataPosition();
    }

    /// <summary>Whether the player has come by this one.</summary>
    public virtual bool HasBrought(SceneModel trip) => false;

    /// <summary>Called by the scene if it has, before any <c>ResetState</c>. True if it is still coming in, and frees the touches itself.</summary>
    public virtual bool Arrive(SceneModel trip) => false;

    /// <summary>Called when the player leaves the place or ends the game, before it is saved.</summary>
    public virtual void LetRidersOff() { }

    protected bool CanLeaveFor(int sceneId) => containerLayer != 0 && SceneModel.Instance.IsDrawn(sceneId);

    /// <summary>Begins a trip and blocks the touches. If that place can't be entered it says no, and nothing has changed.</summary>
    protected bool LeaveFor(int sceneId)
    {
        if (!CanLeaveFor(sceneId))
        {
            Sound(AudioConst.ERROR);
            return false;
        }
        (changeSceneId, isTransfer) = (sceneId, false);
        // What another finger holds would hang in the air for the whole ride.
        Scene.Instance.ReleaseAllTouch();
        CheckDontPutOtherSceneItem();
        TouchLock.Set(true);
        return true;
    }

    /// <summary>Asks for the other place, once a trip: the vehicle may move on until the loading screen hides it.</summary>
    protected void Transfer(string gameEvent, object parameters)
    {
        if (isTransfer) return;
        isTransfer = true;
        GlobalEventSystem.Fire(new(gameEvent, parameters));
    }
}
