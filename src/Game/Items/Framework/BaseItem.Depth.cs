namespace Brambletown.Game;

// What is drawn over what.
public partial class BaseItem
{
    public DepthSystem depthSystem = null!;

    /// <summary>Whether sorting may move it: what is dragged has its own depth.</summary>
    public virtual bool CanUpdateZ() => !isDrag;

    public virtual double GetInsideForefrontZ() => Node.Depth;

    /// <summary>Just before everything that it carries.</summary>
    public virtual double GetForefrontZ() => Node.Depth;

    public virtual double GetForcefrontZExceptForce() => Node.Depth;

    public virtual double GetForcefrontZFrontParent() => Node.Depth;

    public int GetFrontNodesIndex(BaseItem child) => -1;

    public void ChangeFrontNodeToTop(BaseItem child)
    {
    }

    /// <summary>Puts what belongs before the item there, after its thickness has changed.</summary>
    public virtual void UpdateFrontDepth()
    {
    }

    public virtual void UpdateBackDepth()
    {
    }

    public virtual void UpdateHandItemZ() => UpdateHandItemZ(ZAxisConst.ITEM_INSIDE_GAP);

    /// <summary>Puts on a hand what is worn there.</summary>
    public virtual void UpdateHandItemZ(double gap)
    {
    }

    /// <summary>Keeps it at a depth of its own before or behind its parent.</summary>
    public void IsForceLocalZ(bool val, double z)
    {
    }
}
