namespace Brambletown.Game;

// The finger lets go: who takes the item?
public partial class BaseItem
{
    /// <summary>Asks everybody whom it touches, in a fixed order, and falls where nobody takes it.</summary>
    public virtual void CheckColls()
    {
        if (IsDIY)
        {
            CheckDIYPlaceArea(needFindPlacePoint: true, ignoreLRUDColl: false, needMoveAnim: true, checkNum: 150, checkDif: 0.005f);
            return;
        }
        var isTaken = ScriptCheckCollsStart() || CheckEat() != null || CheckPutOn() || CheckHoldInHand() || CheckCompose()
            || ScriptCheckCollsMiddle() || CheckThrowAway();
        if (!isTaken) DropDown(GetPosition().XY, platforms: platformColls, needUpdateState: false);
    }

    /// <summary>
    /// Called first in the drop decision, before mouths, bodies and hands. True ends the drop: the override has placed or
    /// removed the item.
    /// </summary>
    public virtual bool ScriptCheckCollsStart() => false;

    /// <summary>Called when nobody has eaten, worn, taken or combined the item, before bins and the fall. True ends the drop.</summary>
    public virtual bool ScriptCheckCollsMiddle() => false;

    /// <summary>
    /// Not called by the base: it is for a kind that overrides <see cref="CheckColls"/> with an order of its own. True ends the
    /// drop.
    /// </summary>
    public virtual bool ScriptCheckCollsEnd() => false;

    /// <summary>Whoever has eaten it, or null.</summary>
    public BaseItem? CheckEat()
    {
        if (!CanEat()) return null;
        foreach (var part in itemCompColls)
        {
            if (part.trigger?.type != ItemComponentTrigger.Type.Mouth || !part.item.CanEatThings() || IsSetDownBefore(part)) continue;
            part.item.EatThings(this);
            BeEaten(part.item);
            return part.item;
        }
        return null;
    }

    /// <summary>What is put onto a counter isn't meant for the mouth above it, which only touches its upper half.</summary>
    bool IsSetDownBefore(ColliderData mouth)
    {
        const float almostThere = 0.4f;
        if (coll == null || mouth.item.depthSystem.IsSeated) return false;
        // Under a finger it is drawn larger.
        var box = RestingBoxAt(GetPosition().XY, lies: false);
        if (box.Center.Y >= mouth.coll.Bounds.Min.Y) return false;
        return Hits.AllOnRay(box.Center, -Vector2.UnitY, box.Size.Y / 2 + almostThere, LayerConst.PLATFORM).Exists(board => board.Collider.Node.Depth < mouth.item.Node.Depth);
    }

    /// <summary>Called on the eater when food is dropped at its mouth, before the food's <see cref="BeEaten"/>.</summary>
    public virtual void EatThings(BaseItem item) { }

    /// <summary>
    /// Called on the food after the eater's <see cref="EatThings"/>, and ends the drop. What leaves a rest overrides it without
    /// calling the base.
    /// </summary>
    public virtual void BeEaten(BaseItem eater)
    {
        // A key in a roll falls out of it.
        DropChildren(goesAlong: static filling => filling.CanEat() || !filling.CanDrag());
        RemoveSelf();
    }

    /// <summary>Puts it together with another thing, which becomes a third one where it stands.</summary>
    bool CheckCompose()
    {
        if (itemData.composeData == null || childItems.Count > 0) return false;
        foreach (var (_, other, _) in itemColls)
        {
            if (!other.CanCompose() || other.childItems.Count > 0 || FindComposed(other) is not { } id) continue;
            var position = other.GetPosition().XY;
            // An animal that is led to its food stays itself, and the food goes: there is more at the next visit.
            var isLed = id == itemData.id || IsUsedUp(other.itemData) && !IsUsedUp(itemData);
            var (changing, used) = isLed ? (this, other) : (other, this);
            if (Scene.Instance.ChangeItem(changing, id) is not { } made) continue;
            // It goes first: the new thing mustn't land on it.
            used.RemoveSelf();
            made.SetPosition(position.X, position.Y);
            made.DropDown(position);
            // Its table may be larger just now, under somebody's finger.
            made.SetLocalScale(1, 1);
            AudioManager.Instance.PlaySound(AudioConst.EXPLODE);
            made.ShowMagic(0.4f, 0.4f);
            return true;
        }
        return false;
    }

    /// <summary>Not while it stands among other things, but on the floor or on a table made for that.</summary>
    public bool CanCompose() => ParentIsGround() || parentItem!.IsType(ItemTypeConst.COMPOSE_PLATFORM);

    static bool IsUsedUp(ItemData row) => row.canEat || row.canDestroy;

    string? FindComposed(BaseItem other)
    {
        var (own, others) = (itemData.id, other.itemData.id);
        return itemData.composeData!.Find(row => row.id1 == own && row.id2 == others || row.id2 == own && row.id1 == others)?.id3;
    }

    /// <summary>Out of a puff of smoke, something new is there.</summary>
    internal void ShowMagic(
        float smokeHeight, float blinkHeight, double gap = ZAxisConst.ITEM_INSIDE_EFC, string puff = EffectConst.EXPLODE_1)
    {
        var position = GetPosition() - new Vector3(0, 0, gap);
        EffectManager.Instance.ShowEffect(puff, position with { Y = position.Y + smokeHeight }, 1);
        EffectManager.Instance.ShowEffect(EffectConst.BLINK_1, position with { Y = position.Y + blinkHeight }, 3);
    }
}
