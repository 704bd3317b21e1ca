namespace Brambletown.Game;

// What is drawn over what.
public partial class BaseItem
{
    public DepthSystem depthSystem = null!;

    /// <summary>Whether sorting may move it: what is dragged, or hovers because it can't stand, has its own depth.</summary>
    public virtual bool CanUpdateZ() => IsDIY ? isDIYPlaceSuccess : !isDrag;

    /// <summary>The front of the item alone.</summary>
    public virtual double GetInsideForefrontZ() => Node.Depth - depthSystem.insideFrontTickness;

    /// <summary>Just before everything that it carries.</summary>
    public virtual double GetForefrontZ() => Node.Depth - depthSystem.GetFrontThickness();

    /// <summary>The same without what it has in its hands.</summary>
    public virtual double GetForcefrontZExceptForce() => Node.Depth - depthSystem.frontThicknessExceptFroce;

    /// <summary>
    /// The depth just before the parent and all that it carries. Asked for hands that reach over what their owner sits in.
    /// </summary>
    public virtual double GetForcefrontZFrontParent() => parentItem == null
        ? GetForcefrontZExceptForce() : parentItem.Node.Depth - parentItem.depthSystem.GetFrontThickness();

    /// <summary>Its place among the children that are drawn before the item, or -1.</summary>
    public int GetFrontNodesIndex(BaseItem child) => depthSystem.frontNodes.IndexOf(child.depthSystem);

    public void ChangeFrontNodeToTop(BaseItem child)
    {
        if (depthSystem.frontNodes.Remove(child.depthSystem)) depthSystem.frontNodes.Add(child.depthSystem);
    }

    /// <summary>Puts what belongs before the item there, after its thickness has changed.</summary>
    public virtual void UpdateFrontDepth()
    {
        var front = depthSystem.GetFrontThickness();
        frontMask.SetLocalZ(-front);
        waterLine.SetZ(Node.Depth - front - ZAxisConst.ITEM_FRONT_GAP);
        foreach (var child in childItems) child.UpdateFrontDepth();
        if (dragEfcSortType == 1) dragEfc.SetLocalZ(dragEfcZ - front - ZAxisConst.ITEM_FRONT_GAP);
        UpdateHandItemZ();
    }

    /// <summary>The same for what belongs behind it. A hat's back is behind the whole head.</summary>
    public virtual void UpdateBackDepth()
    {
        if (backMask != null)
        {
            var wearer = attachType is AttachType.PutHead or AttachType.PutFace or AttachType.PutBody ? parentItem : null;
            if (wearer?.parentItem is { } above && above.IsType(ItemTypeConst.CLOTH_MODEL)) wearer = above;
            backMask.SetZ(wearer?.BackZ ?? BackZ + ZAxisConst.ITEM_BACK_GAP);
        }
        foreach (var child in childItems) child.UpdateBackDepth();
        if (dragEfcSortType == 2) dragEfc.SetLocalZ(dragEfcZ + depthSystem.GetFrontThickness() + ZAxisConst.ITEM_BACK_GAP);
    }

    double BackZ => Node.Depth + depthSystem.GetBackThickness();

    /// <summary>The last step of <see cref="UpdateFrontDepth"/>. Override it to choose another gap.</summary>
    public virtual void UpdateHandItemZ() => UpdateHandItemZ(ZAxisConst.ITEM_INSIDE_GAP);

    /// <summary>Puts what is worn on a hand right before the sleeve, one thing before the other.</summary>
    public virtual void UpdateHandItemZ(double gap)
    {
        if (attachType is not (AttachType.PutLeftHand or AttachType.PutRightHand) || parentItem is not IPerson wearer) return;
        if (wearer.GetLowerArmClothing(attachType == AttachType.PutLeftHand) is not { } sleeve) return;
        SetPositionZ(sleeve.Depth - (parentItem.GetFrontNodesIndex(this) + 1) * gap);
    }

    /// <summary>Keeps it at a depth of its own before or behind its parent.</summary>
    public void IsForceLocalZ(bool val, double z) => depthSystem.IsForceLocalZ(val, z);
}
