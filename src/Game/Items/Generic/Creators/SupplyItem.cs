namespace Brambletown.Game;

/// <summary>
/// What makes its products from a supply, and shows by the children of "State" how much is left. The row's <c>state</c> says
/// what a product that is gone gives back.
/// </summary>
[Needs("Model/State")]
public abstract class SupplyItem : BaseItem
{
    /// <summary>With the first, its share is back at once; with the second, at the next visit. Any other: at once, but unseen.</summary>
    const int RefillsAtOnce = 0, RefillsPerVisit = 1;

    Node stateTrans = null!;

    /// <summary>The products that existed when the visit began, and all that were made since.</summary>
    int createAmount;

    protected int stateNum => stateTrans.ChildCount;

    protected int Remaining => itemData.createAmount - (itemData.state == RefillsPerVisit ? createAmount : archiveData.createIndexs.Count);

    /// <summary>How many products one picture stands for.</summary>
    protected virtual int step => stateNum > 1 ? itemData.createAmount / (stateNum - 1) : 0;

    public bool CanCreate() => Remaining > 0;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        stateTrans = Child("State");
        Recount();
    }

    public override void ResetState()
    {
        base.ResetState();
        Recount();
    }

    public override void RemoveCreateItem(BaseItem? item)
    {
        base.RemoveCreateItem(item);
        if (itemData.state == RefillsAtOnce) UpdateState();
    }

    public void UpdateState()
    {
        for (var i = 0; i < stateNum; i++) stateTrans.Children[i].Active = ShowsPicture(i);
    }

    /// <summary>In the base the pictures are a gauge: they go one by one, the last one first.</summary>
    protected virtual bool ShowsPicture(int index) => index * step < Remaining;

    /// <summary>Makes a product at a point of the world and attaches it. Ask <see cref="CanCreate"/> first.</summary>
    protected BaseItem? TakeFromSupply(Vector2 at)
    {
        if (Make(at) is not { } product) return null;
        AttachProduct(product);
        createAmount++;
        UpdateState();
        return product;
    }

    void Recount()
    {
        createAmount = archiveData.createIndexs.Count;
        UpdateState();
    }
}
