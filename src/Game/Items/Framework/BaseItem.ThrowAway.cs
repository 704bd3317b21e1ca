namespace Brambletown.Game;

// Into a bin: the item shrinks and jumps in.
public partial class BaseItem
{
    const float ThrowTime = 0.4f, ThrowHeight = 0.6f, ThrownSize = 0.1f;

    private protected bool CheckThrowAway()
    {
        if (!CanDestory()) return false;
        foreach (var (_, bin, _) in itemColls)
            if (CheckIsDestroy(bin, 0)) return true;
        foreach (var (_, bin, slot) in itemCompColls)
            if (slot?.type == ItemComponentTrigger.Type.DestroyCheckArea && CheckIsDestroy(bin, 1)) return true;
        return false;
    }

    /// <summary>
    /// Over a bin that doesn't take it, or high above. That mustn't vanish behind it: children offer one thing after the other. Furniture may stand
    /// there, as for something so large there is often room only far away.
    /// </summary>
    /// <param name="end">Where it would come to the ground.</param>
    bool FallsPastBin(Vector2 end) => itemData.placeType != PlaceTypeConst.NULL && coll?.Bounds.Center is { } middle && middle.Y > end.Y
        && Hits.AllOnRay(middle, -Vector2.UnitY, middle.Y - end.Y, LayerConst.ITEM).Exists(hit =>
            OwnerOfModel(hit.Collider) is { } bin && !bin.IsPartOf(this) && (bin.CanDestroyItem(this, 0) || bin.CanDestroyItem(this, 1)));

    /// <summary>Throws it away, if that is a bin which takes it.</summary>
    /// <param name="bin">Perhaps a bin.</param>
    /// <param name="collType">How they touch: 0 at the bin itself, 1 at its mouth.</param>
    public bool CheckIsDestroy(BaseItem? bin, int collType)
    {
        // A table isn't thrown into the bin that stands on it.
        if (bin == null || ContainsChild(bin) || !bin.CanDestroyItem(this, collType)) return false;
        JumpInto(bin, ThrownSize, ThrowTime, () =>
        {
            bin.PlayDestroyShakeAnim();
            bin.PlayDestroySound();
            RemoveSelf();
        });
        return true;
    }

    /// <summary>Shrinks to that size on its way to the other's "DestroyPoint". It is as good as gone: remove it on arrival.</summary>
    protected void JumpInto(BaseItem bin, float size, float seconds, Action onArrival)
    {
        IsDestroy = true;
        SetAllCollidersEnabled(false);
        bin.AttachItem(this, DepthType.Front, AttachType.Place, updatePosition: false, attachTypeIndex: -1);
        Tween.Scale(Node, new(MathF.CopySign(size, Node.LocalScale.X), size, 1), seconds);
        var end = bin.GetDestroyPoint().Position;
        Tween.Jump(Node, end with { Z = end.Z - ZAxisConst.ITEM_GAP }, ThrowHeight, seconds, onArrival);
    }

    /// <summary>A bin has swallowed something.</summary>
    public virtual void PlayDestroyShakeAnim() { }

    /// <summary>Called on a bin after <see cref="PlayDestroyShakeAnim"/>, right before the thrown item is removed.</summary>
    public virtual void PlayDestroySound() { }
}
