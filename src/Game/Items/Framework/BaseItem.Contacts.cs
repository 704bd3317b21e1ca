namespace Brambletown.Game;

// What the item touches while it is dragged.
public partial class BaseItem
{
    /// <summary>Models of other things, slots, and places to stand on.</summary>
    public readonly List<ColliderData> itemColls = [], itemCompColls = [], platformColls = [];

    /// <summary>The drawer, for people.</summary>
    public readonly List<Collider> storageBoxColls = [];

    public override void OnContactEnter(Collider other)
    {
        if (isDrag) CollisionEnterCheck(other);
    }

    /// <summary>People have many colliders: they leave a thing with the last one.</summary>
    public override void OnContactExit(Collider other)
    {
        if (Node.GetComponent<Engine.Body>()?.IsTouching(other) != true) CollisionExitCheck(other);
    }

    public void CollisionEnterCheck(Collider collision)
    {
        switch (collision.Node.Layer)
        {
            case LayerConst.ITEM when OwnerOfModel(collision) is { } item:
                foreach (var known in itemColls)
                    if (known.item == item) return;
                var touched = new ColliderData(collision, item);
                itemColls.Add(touched);
                OnItemTriggerEnter(touched);
                item.OnOtherItemTriggerEnter(this);
                break;
            case LayerConst.PLATFORM_CHECK_AREA when OwnerOfPart(collision) is { } owner && Find(platformColls, collision) < 0:
                var platform = new ColliderData(collision, owner);
                platformColls.Add(platform);
                OnPlatformCheckAreaTriggerEnter(platform);
                break;
            case LayerConst.ITEM_COMPONENT when collision.Node.GetComponent<ItemComponentTrigger>() is { } slot:
                foreach (var known in itemCompColls)
                    if (known.trigger == slot) return;
                var part = new ColliderData(collision, slot);
                itemCompColls.Add(part);
                slot.OnEnterCollision?.Invoke(this, slot);
                OnItemCompTriggerEnter(part);
                break;
            case LayerConst.STORAGE_BOX when IsScriptType(ItemScriptTypeConst.CHARACTER) && !storageBoxColls.Contains(collision):
                storageBoxColls.Add(collision);
                break;
            case LayerConst.HOUSE_DIY_CHECK_AREA when collision.Node.Name == "FoldCheckArea" && ComesFromBox:
                Scene.Instance.FoldHouseDIYBox();
                break;
        }
    }

    /// <summary>The box from which such a thing is taken makes room for it.</summary>
    bool ComesFromBox => IsFurniture || IsScriptType(ItemScriptTypeConst.WALLPAPER_CHANGER);

    public void CollisionExitCheck(Collider collision)
    {
        switch (collision.Node.Layer)
        {
            case LayerConst.ITEM when Remove(itemColls, collision) is { } touched:
                OnItemTriggerExit(touched);
                if (touched.item.IsAlive()) touched.item.OnOtherItemTriggerExit(this);
                break;
            case LayerConst.PLATFORM_CHECK_AREA when Remove(platformColls, collision) is { } platform:
                OnPlatformCheckAreaTriggerExit(platform);
                break;
            case LayerConst.ITEM_COMPONENT when Remove(itemCompColls, collision) is { } part:
                part.trigger?.OnExitCollision?.Invoke(this, part.trigger);
                OnItemCompTriggerExit(part);
                break;
            case LayerConst.STORAGE_BOX:
                storageBoxColls.Remove(collision);
                break;
        }
    }

    /// <summary>Forgets all contacts. The owners of slots hear that it has left.</summary>
    public void ClearColls()
    {
        itemColls.Clear();
        platformColls.Clear();
        storageBoxColls.Clear();
        foreach (var part in itemCompColls) part.trigger?.OnExitCollision?.Invoke(this, part.trigger);
        itemCompColls.Clear();
    }

    /// <summary>The first to be asked comes first: what wants to be before the others, then what the player sees on top.</summary>
    public virtual void SortCollList(List<ColliderData> list) => list.StableSort(static (a, b) =>
        (b.item.CollNeedFront(), a.coll.Node.Depth).CompareTo((a.item.CollNeedFront(), b.coll.Node.Depth)));

    /// <summary>Called while this item is dragged, when it begins to touch another item's model.</summary>
    public virtual void OnItemTriggerEnter(ColliderData collData) { }

    /// <summary>Called when it has left that model. Not called for contacts that last until the finger lifts.</summary>
    public virtual void OnItemTriggerExit(ColliderData collData) { }

    /// <summary>Called when a dragged item begins to touch this one's model, after its own <see cref="OnItemTriggerEnter"/>.</summary>
    public virtual void OnOtherItemTriggerEnter(BaseItem item) { }

    /// <summary>Called when the dragged item has left this one. Not called when it is dropped here.</summary>
    public virtual void OnOtherItemTriggerExit(BaseItem item) { }

    /// <summary>Called while this item is dragged, when it begins to touch another item's "Platform" area.</summary>
    public virtual void OnPlatformCheckAreaTriggerEnter(ColliderData collData) { }

    /// <summary>Called when it has left that area. Not called for contacts that last until the finger lifts.</summary>
    public virtual void OnPlatformCheckAreaTriggerExit(ColliderData collData) { }

    /// <summary>Called while this item is dragged, when it begins to touch a slot, after the slot's own <c>OnEnterCollision</c>.</summary>
    public virtual void OnItemCompTriggerEnter(ColliderData collData) { }

    /// <summary>Called when it has left that slot. When the finger lifts there, only the slot's <c>OnExitCollision</c> is called.</summary>
    public virtual void OnItemCompTriggerExit(ColliderData collData) { }

    /// <summary>Whose model that is, or whose area right below the item.</summary>
    internal static BaseItem? OwnerOfModel(Collider? coll) => coll?.Node.Parent?.GetComponent<BaseItem>();

    /// <summary>Whose part of a model that is.</summary>
    internal static BaseItem? OwnerOfPart(Collider coll) => coll.Node.Parent?.Parent?.GetComponent<BaseItem>();

    static int Find(List<ColliderData> list, Collider coll)
    {
        for (var i = 0; i < list.Count; i++)
            if (list[i].coll == coll) return i;
        return -1;
    }

    static ColliderData? Remove(List<ColliderData> list, Collider coll)
    {
        var at = Find(list, coll);
        if (at < 0) return null;
        var entry = list[at];
        list.RemoveAt(at);
        return entry;
    }
}
