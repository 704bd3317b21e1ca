namespace Brambletown.Game;

/// <summary>What offers one product at a time, at "CreatePoint" or else at its foot. It is filled when the place is entered.</summary>
public abstract class FillingHolderItem : BaseItem
{
    public override void ResetState()
    {
        base.ResetState();
        CreateItem(needSort: false);
    }

    /// <summary>Puts the next product in, if it is empty and may make another.</summary>
    public virtual void CreateItem(bool needSort)
    {
        if (!IsNull() || Make((model?.Find("CreatePoint") ?? Node).Position.XY) is not { } product) return;
        AttachProduct(product);
        if (needSort) product.depthSystem.SortBaseNode();
    }
}
