/*
 * ScriptCheckCollsMiddle puts this food on another one that it touches. FindStack picks the lower
 * food, each of the two is replaced by its layer where it can change, and AttachItem hangs the
 * upper one on the lower one's stack point. Since a change can put another item in the food's
 * place, the steps go on with top and below, not with this and stack.
 */
namespace Brambletown.Game;

// Foods of the type STACK_FOOD lie on each other's "StackPoint". One with changeIds becomes its layer first: a heap of cheese is spread.
public partial class FoodItem
{
    const double StackEffectGap = 0.0009;

    public bool IsStackFood() => IsType(ItemTypeConst.STACK_FOOD);

    /// <summary>
    /// Only the uppermost food of a stack takes another.
    /// </summary>
    public bool CanStackUp() => childItems.Count == 0 && InGroundOrHand();

    /// <summary>Its stack lies free, in a hand, or where people may stand: a stack can't outgrow a shelf.</summary>
    public bool InGroundOrHand() => parentItem switch
    {
        null => true,
        FoodItem below => below.InGroundOrHand(),
        WaterItem => false,
        var holder => holder.IsScriptType(ItemScriptTypeConst.CHARACTER)
            || holder.itemData.canPlaceTypes?.Any(static type => type is PlaceTypeConst.GROUND or PlaceTypeConst.CHARACTER) == true,
    };

    public override bool ScriptCheckCollsMiddle()
    {
        if (!IsStackFood() || FindStack() is not { } stack) return false;
        var top = (CanChange ? Scene.Instance.ChangeItem(this, itemData.changeIds![0]) : null) ?? this;
        // This comes before attaching, because CanChange is false as soon as something lies on the
        // food.
        var below = stack.BecomeLayer();
        // If the lower food refuses it, top drops from where it is.
        if (!below.AttachItem(top, DepthType.Front, AttachType.StackUp, updatePosition: true, attachTypeIndex: -1)) top.DropDown(top.GetPosition().XY);
        below.depthSystem.SortBaseNode();
        top.ShowChange(0.2f, 0.2f, top.GetPosition().Z - below.GetPosition().Z + StackEffectGap);
        return true;
    }

    FoodItem? FindStack()
    {
        // The first match wins. Food that this one carries is passed over, or the stack would hang
        // on itself.
        foreach (var (_, other, _) in itemColls)
            if (other is FoodItem food && !ContainsChild(food) && food.IsStackFood() && food.CanStackUp()) return food;
        return null;
    }

    BaseItem BecomeLayer()
    {
        if (!CanChange) return this;
        if (parentItem is not { } holder || !IsHeld) return ChangeInto() ?? this;
        // Noted before the change, so that the layer can go back into the same hand in the same
        // way.
        var (hand, depth) = (attachType, depthSystem.depthType);
        if (Scene.Instance.ChangeItem(this, itemData.changeIds![0]) is not { } layer) return this;
        holder.AttachItem(layer, depth, hand, updatePosition: true, attachTypeIndex: -1);
        return layer;
    }

    public override bool AttachItem(BaseItem? item, DepthType depthType, AttachType attachType, bool updatePosition, int attachTypeIndex)
    {
        // An item has to be released by its old parent first.
        if (item == null || item.parentItem != null) return false;
        if (attachType == AttachType.StackUp)
        {
            // The parent is set first, so that 0,0 means the stack point.
            item.SetParent(GetStackPoint());
            if (updatePosition) item.SetLocalPosition(0, 0);
        }
        return base.AttachItem(item, depthType, attachType, updatePosition, -1);
    }
}
