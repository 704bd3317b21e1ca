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
    }

    public override void OnContactExit(Collider other)
    {
    }

    public void CollisionEnterCheck(Collider collision)
    {
    }

    public void CollisionExitCheck(Collider collision)
    {
    }

    public void ClearColls()
    {
    }

    /// <summary>The best first.</summary>
    public virtual void SortCollList(List<ColliderData> list)
    {
    }

    public virtual void OnItemTriggerEnter(ColliderData collData) { }

    public virtual void OnItemTriggerExit(ColliderData collData) { }

    /// <summary>Another item is held over this one.</summary>
    public virtual void OnOtherItemTriggerEnter(BaseItem item) { }

    public virtual void OnOtherItemTriggerExit(BaseItem item) { }

    public virtual void OnPlatformCheckAreaTriggerEnter(ColliderData collData) { }

    public virtual void OnPlatformCheckAreaTriggerExit(ColliderData collData) { }

    public virtual void OnItemCompTriggerEnter(ColliderData collData) { }

    public virtual void OnItemCompTriggerExit(ColliderData collData) { }
}
