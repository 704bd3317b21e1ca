using System.Numerics;
using Slot = Brambletown.Game.ItemComponentTrigger.Type;

namespace Brambletown.Game;

// The item is let go over a part of a body: it is put on there, or a hand takes it.
public partial class BaseItem
{
    /// <summary>Let go so near to where it is worn, it is put on there. Of two people who are both so near, the one before is meant.</summary>
    const float Near = 0.3f;

    /// <summary>But not so far from the part itself: a dog's collar at somebody's chest was meant for the counter before them.</summary>
    const float Beside = 0.5f;

    /// <summary>Somebody wears it, if it is worn where it was let go.</summary>
    private protected bool CheckPutOn() =>
        CanPlaceInFace() && CheckPutOn(Slot.Face, Slot.Face) || CanPlaceInHead() && CheckPutOn(Slot.Head, Slot.Head)
        || CanPlaceInBody() && CheckPutOn(Slot.Body, Slot.Body) || CanPlaceInHand() && CheckPutOn(Slot.LeftHand, Slot.RightHand)
        || CanPlaceInLeg() && CheckPutOn(Slot.LeftLeg, Slot.RightLeg);

    bool CheckPutOn(Slot kind, Slot otherKind)
    {
        foreach (var (_, _, slot) in FindSlots(type => type == kind || type == otherKind))
        {
            if (slot?.OnAttachItem == null || !AcceptsMe(slot)) continue;
            moveToTrans = slot.OnAttachItem(this, slot);
            if (moveToTrans == null) continue;
            var (x, y) = GetPutPosition(slot);
            MoveToLocalPosition(x, y, 1, needInverse: false);
            return true;
        }
        return false;
    }

    /// <summary>
    /// The parts of bodies over which it was let go, but for hands and feet behind a counter. Among people side by side it is meant for whom
    /// it is let go on, and not for whoever stands a little before them.
    /// </summary>
    private protected List<ColliderData> FindSlots(Predicate<Slot> isMeant)
    {
        // An earring hangs beside the face, and doesn't touch it.
        var near =
            from hit in Hits.InCircle(GetPosition().XY, Beside, LayerConst.ITEM_COMPONENT)
            let slot = hit.Node.GetComponent<ItemComponentTrigger>()
            where slot != null && slot.owner != this && IsNearPlaceOn(slot)
            select new ColliderData(hit, slot);
        return
        [
            .. from part in itemCompColls.Concat(near).DistinctBy(static part => part.trigger)
                where part.trigger is { } slot && isMeant(slot.type) && !IsBehindCounter(part)
                // A hat is also let go over the eyes, so its height tells nothing.
                orderby MathF.Max(MathF.Abs(WayFromPlaceOn(part.trigger!).X), Near)
                select part,
        ];
    }

    Vector2 WayFromPlaceOn(ItemComponentTrigger slot)
    {
        var (x, y) = GetPutPosition(slot);
        return slot.Node.PointToLocal(GetPosition().XY) - new Vector2(x, y);
    }

    bool IsNearPlaceOn(ItemComponentTrigger slot)
    {
        var way = WayFromPlaceOn(slot);
        // An earring is as near at the other ear.
        if (slot.type == Slot.Face) way.X = MathF.Min(MathF.Abs(way.X), MathF.Abs(way.X + 2 * itemData.putFaceX));
        return way.Length() < Near;
    }

    bool IsBehindCounter(ColliderData part) => part.trigger?.type switch
    {
        Slot.LeftHand or Slot.RightHand => IsBehindCounter(part.item, part.coll.Bounds),
        // On a low stage only the feet are covered, and whoever stands there can be dressed.
        Slot.LeftLeg or Slot.RightLeg => IsBehindCounter(part.item, Sightlines.OfLegs(part.item.coll?.Bounds ?? part.coll.Bounds)),
        _ => false,
    };

    /// <summary>What is let go over a till, a counter or the goods on it was meant for them, and not for whoever is behind them.</summary>
    bool IsBehindCounter(BaseItem taker, Rect box)
    {
        return !Sightlines.ShowIn(taker, this, box, Hides);

        // Not what lies beside them on their own seat.
        bool Hides(BaseItem other) => !other.CanDrag() || other.parentItem?.CanDrag() == false && other.parentItem != taker.parentItem;
    }

    bool AcceptsMe(ItemComponentTrigger slot) => slot.type switch
    {
        Slot.Face => slot.owner.CanPutFace(this),
        Slot.Head => slot.owner.CanPutHead(this),
        Slot.Body => slot.owner.CanPutBody(this),
        Slot.LeftHand or Slot.RightHand => slot.owner.CanPutHand(this),
        _ => slot.owner.CanPutLeg(this) && CanPlaceOnLeg(slot.owner),
    };

    (float X, float Y) GetPutPosition(ItemComponentTrigger slot) => slot.type switch
    {
        Slot.Face => (itemData.putFaceX, GetPutFaceY(slot.owner)),
        Slot.Head when GameUtil.IsAnimal(slot.owner) => (itemData.putPetHeadX, itemData.putPetHeadY),
        Slot.Head => (GetPutHeadX(), GetPutHeadY()),
        Slot.Body when slot.owner.IsType(ItemTypeConst.CHILD) => (itemData.putChildBodyX, itemData.putChildBodyY),
        Slot.Body => (itemData.putBodyX, itemData.putBodyY),
        Slot.LeftHand or Slot.RightHand => (itemData.putHandX, itemData.putHandY),
        _ => (itemData.putLegX, itemData.putLegY),
    };

    /// <summary>A hand takes it, if one is there.</summary>
    public bool CheckHoldInHand()
    {
        if (!CanHoldInHand()) return false;
        foreach (var (_, owner, slot) in itemCompColls)
        {
            if (slot is not { type: Slot.LeftHand or Slot.RightHand, OnAttachItem: { } attach } || ContainsChild(owner) || IsHiddenIn(slot)) continue;
            moveToTrans = attach(this, slot);
            if (moveToTrans == null) continue;
            CheckHoldState(moveToTrans, slot.type == Slot.LeftHand);
            if (owner.IsScriptType(ItemScriptTypeConst.CHARACTER) && HoldPose.IsBeforeBody(itemData.holdHandState)) owner.UpdateFrontDepth();
            MoveToLocalPosition(GetHoldX(HolderType), GetHoldY(HolderType), 1, needInverse: false);
            return true;
        }
        return false;
    }

    /// <summary>Before others than a counter, the hand only has to lift it into sight.</summary>
    bool IsHiddenIn(ItemComponentTrigger hand)
    {
        if (coll == null || hand.Node.GetComponent<Collider>() is not { Bounds.Center: var palm }) return false;
        return IsBehindCounter(hand.owner, Rect.Around(palm, coll.Bounds.Size)) || !Sightlines.ShowIn(hand.owner, this, BoxInHand(hand, palm));
    }

    /// <summary>Where it will be: people bend their arm to hold what they take.</summary>
    Rect BoxInHand(ItemComponentTrigger hand, Vector2 palm)
    {
        var box = RestingBoxAt(Vector2.Zero, lies: false);
        if (hand.owner is not CharacterItem person || itemData.holdType == ItemData.HOLD_TYPE.Upright) return Rect.Around(palm, box.Size);
        var (holder, arm) = (person.IsChild() ? 1 : 0, hand.type == Slot.LeftHand ? person.leftHand! : person.rightHand!);
        var angle = GetHoldAngle(holder);
        // What is turned far is held by its side.
        var middle = GetLyingDir(angle) is 0 or 1 ? new(MathF.CopySign(box.Size.X / 2, angle), 0) : box.Center;
        if (itemData.holdFlip == ItemData.HOLD_FLIP.LeftFlip) middle.X = -middle.X;
        var held = new Vector2(GetHoldX(holder), GetHoldY(holder)) + Vector2.Transform(middle, Matrix3x2.CreateRotation(float.DegreesToRadians(angle)));
        return Rect.Around(arm.PlaceInPose(held, HoldPose.Of(itemData.holdHandState, person.IsChild())), box.Size);
    }

    /// <summary>A child's ears and cheeks are a little lower.</summary>
    public float GetPutFaceY(BaseItem? parentItem)
    {
        if (parentItem == null || !parentItem.IsChild()) return itemData.putFaceY;
        return itemData.putFaceY - itemData.type switch
        {
            ItemTypeConst.LEFT_EAR_ITEM or ItemTypeConst.RIGHT_EAR_ITEM => 0.062f,
            ItemTypeConst.FACE_ITEM_G => 0.068f,
            _ => 0,
        };
    }

    public float GetPutHeadX() => GetOfHead(itemData.putHeadX);

    public float GetPutHeadY() => GetOfHead(itemData.putHeadY);

    public int GetPutHeadAngle() => GetOfHead(itemData.putHeadAngle);

    /// <summary>A basket that is a hat holds nothing: it would hang before somebody's eyes.</summary>
    public bool IsWornUpsideDown => attachType == AttachType.PutHead && Math.Abs(GetPutHeadAngle()) > 90;

    void SpillChildren()
    {
        foreach (var child in childItems.LastFirst)
        {
            ReleaseAttachItem(child);
            // Upside down, it would look as if it came to lie lower, and the next one would cover it.
            child.TakeRest();
            child.DropDown(child.GetPosition().XY, isChosen: false);
        }
    }

    /// <summary>A head has several points, and the item's row a value for each that it can be on.</summary>
    T? GetOfHead<T>(T[]? values)
    {
        if (values is not { Length: > 0 }) return default;
        if (attachTypeIndex < 0 || attachTypeIndex >= values.Length) attachTypeIndex = 0;
        return values[attachTypeIndex];
    }
}
