namespace Brambletown.Game;

/// <summary>
/// What all towels share. Folded, one thing can be put on them; with that on them they don't go into a towel box, which is any
/// item of the type <c>TOWEL_BOX</c>. A look's child "Back" is drawn behind the box: the half that hangs behind a rail.
/// </summary>
public abstract class FoldedTowelItem : BaseItem
{
    /// <summary>The <c>state</c> in the row of a holder over which towels are draped.</summary>
    const int RailState = 2;
    const double BehindLook = 0.00001, BehindBox = 0.0001;

    /// <summary>The folded one comes first.</summary>
    protected Node[] looks = [];
    Node? back;

    protected bool IsInBox => parentItem?.IsType(ItemTypeConst.TOWEL_BOX) == true;

    protected bool IsOnRail => parentItem?.itemData.state == RailState;

    public override void ResetState()
    {
        base.ResetState();
        CheckState();
    }

    public override bool CanPlaceItem(BaseItem? item) => !IsInBox && IsNull() && base.CanPlaceItem(item);

    public override bool CanPlaceOnItem(BaseItem platform) => (IsNull() || !Unfolds(platform)) && base.CanPlaceOnItem(platform);

    /// <summary>It looks for its place while it is folded, but stands in a basket like the others there.</summary>
    internal override Node? LookOn(BaseItem holder) => holder.IsType(ItemTypeConst.TOWEL_BOX) ? looks[^1] : null;

    public override void UpdateBackDepth()
    {
        base.UpdateBackDepth();
        if (IsInBox) back.SetZ(parentItem!.Node.Depth + parentItem.depthSystem.GetBackThickness() + BehindBox);
    }

    /// <summary>Takes the look that suits where it is.</summary>
    public abstract void CheckState();

    /// <summary>Whether it wouldn't stay folded on that item.</summary>
    protected virtual bool Unfolds(BaseItem holder) => holder.IsType(ItemTypeConst.TOWEL_BOX);

    /// <summary>Shows one of <see cref="looks"/>, and takes the box of that one or of another.</summary>
    protected void ShowLook(int look, int shape)
    {
        for (var i = 0; i < looks.Length; i++) looks[i].Active = i == look;
        FeelLike(looks[shape]);
        SetPlatformEnabled(look == 0);
        back = looks[look].Find("Back");
        back.SetLocalZ(BehindLook);
        UpdateBackDepth();
    }
}
