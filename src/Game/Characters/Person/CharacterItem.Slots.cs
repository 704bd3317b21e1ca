using Slot = Brambletown.Game.ItemComponentTrigger.Type;

namespace Brambletown.Game;

// What hands, legs and the mouth do when a thing comes near, and who takes it when it is let go.
public partial class CharacterItem
{
    public bool isLeftHandCanTake = true, isRightHandCanTake = true;

    public override bool CanPutHead(BaseItem item) => true;

    public override bool CanPutFace(BaseItem item) => true;

    public override bool CanPutBody(BaseItem item) => type == Type.Child ? item.itemData.canPutChildBody : item.itemData.canPutBody;

    public override bool CanPutHand(BaseItem item) => true;

    public override bool CanPutLeg(BaseItem item) => true;

    /// <summary>Machines that move somebody's arms keep their hands free.</summary>
    public void SetLeftHandCanTake(bool val) => isLeftHandCanTake = val;

    public void SetRightHandCanTake(bool val) => isRightHandCanTake = val;

    public bool IsLeftHandCanTake() => isLeftHandCanTake && IsFree(leftHand);

    public bool IsRightHandCanTake() => isRightHandCanTake && IsFree(rightHand);

    bool IsFree(Hand? hand) => hand is { takeItem: null } && face is { state: not Face.State.Sleep };

    bool CanTake(Hand hand) => hand.dir == Hand.Dir.Left ? IsLeftHandCanTake() : IsRightHandCanTake();

    public void OnComponentEnterTrigger(BaseItem item, ItemComponentTrigger trigger)
    {
        if (item == parentItem) return;
        switch (trigger.type)
        {
            case Slot.Mouth when item.CanEat() && CanEatThings():
                ChangeFaceAnimation(Face.State.Default, isForceChange: false);
                SetMouthOpen(true);
                break;
            case Slot.LeftHand or Slot.RightHand when GetHand(trigger) is { targetItem: null } hand && item.CanHoldInHand() && CanTake(hand):
                hand.targetItem = item;
                break;
            case Slot.LeftLeg or Slot.RightLeg:
                OnSeatEnter(item, GetLeg(trigger));
                break;
        }
    }

    public void OnComponentExitTrigger(BaseItem item, ItemComponentTrigger trigger)
    {
        switch (trigger.type)
        {
            // It may have closed already: whoever has just eaten something bad pulls a face.
            case Slot.Mouth when face?.mouthState == Face.MouthState.Open:
                SetMouthOpen(false);
                break;
            case Slot.LeftHand or Slot.RightHand when GetHand(trigger) is { } hand && hand.targetItem == item:
                hand.targetItem = null;
                break;
            case Slot.LeftLeg or Slot.RightLeg:
                GetLeg(trigger)?.RemoveTargetItem(item);
                CheckLegState();
                break;
        }
    }

    /// <summary>Where the thing goes that was let go here, or null if it isn't taken.</summary>
    public Node? OnComponentAttachItemTrigger(BaseItem item, ItemComponentTrigger trigger)
    {
        return trigger.type switch
        {
            Slot.LeftHand or Slot.RightHand => GiveTo(GetHand(trigger)),
            Slot.LeftLeg => PutOnLeg(AttachType.PutLeftLeg, AttachType.PutRightLeg),
            Slot.RightLeg => PutOnLeg(AttachType.PutRightLeg, AttachType.PutLeftLeg),
            Slot.Head => Put(AttachType.PutHead, head?.attachPoint),
            Slot.Face => Put(AttachType.PutFace, head?.attachPoint),
            Slot.Body => Put(AttachType.PutBody, body?.attachPoint),
            _ => null,
        };

        // A watch is put on, never held.
        Node? GiveTo(Hand? hand)
        {
            if (hand == null) return null;
            var isLeft = hand.dir == Hand.Dir.Left;
            if (item.itemData.canPutHand) return Put(isLeft ? AttachType.PutLeftHand : AttachType.PutRightHand, hand.lowerArm);
            return CanTake(hand) ? Put(isLeft ? AttachType.LeftHandTake : AttachType.RightHandTake, hand.takePoint) : null;
        }

        // Legs are so close together that a shoe touches both. The second one mustn't hide the first.
        Node? PutOnLeg(AttachType touched, AttachType other)
        {
            var goal = IsWorn(touched) && !IsWorn(other) ? other : touched;
            var leg = goal == AttachType.PutLeftLeg ? leftLeg : rightLeg;
            // Under a costume that covers the legs it would be gone.
            return leg?.attachPoint is { Active: false } ? null : Put(goal, leg?.GetAttachPoint());
        }

        bool IsWorn(AttachType place) => childItems.Exists(child => child.attachType == place);

        Node? Put(AttachType attachType, Node? place) =>
            AttachItem(item, DepthType.Front, attachType, updatePosition: false, attachTypeIndex: -1) ? place : null;
    }

    Hand? GetHand(ItemComponentTrigger trigger) => trigger.type == Slot.LeftHand ? leftHand : rightHand;

    Leg? GetLeg(ItemComponentTrigger trigger) => trigger.type == Slot.LeftLeg ? leftLeg : rightLeg;
}
