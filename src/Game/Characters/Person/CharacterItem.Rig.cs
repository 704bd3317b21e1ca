/*
 * Builds the body from named nodes of the model, gives the parts trigger slots and an animator,
 * and then applies the saved look from archiveData. InitCharacter keeps a fixed order, since its
 * later steps are handed parts made earlier, and TakeSavedLook works through those same parts.
 */
using Slot = Brambletown.Game.ItemComponentTrigger.Type;

namespace Brambletown.Game;

// How a body is put together from the nodes of its model, and dressed as it was saved.
public partial class CharacterItem
{
    /// <summary>Where the head and the hair begin, from the person's feet.</summary>
    public float headStartY, hairStartY;

    public virtual void InitCharacter()
    {
        body = new(GetPart("Body"), type);
        face = new(GetPart("Body/Head/Face"), type, this);
        frontHair = new(GetPart("Body/Head/FrontHair"), Hair.Dir.Front, type);
        backHair = new(GetPart("Body/Head/BackHair"), Hair.Dir.Back, type);
        leftHand = new(GetPart("Body/LeftHand"), Hand.Dir.Left, type, this);
        rightHand = new(GetPart("Body/RightHand"), Hand.Dir.Right, type, this);
        leftLeg = new(GetPart("Body/LeftLeg"), Leg.Dir.Left, this);
        rightLeg = new(GetPart("Body/RightLeg"), Leg.Dir.Right, this);
        // Made after the other parts, because it is handed the face, both hairs and the body.
        head = new(GetPart("Body/Head"), rank: -12, this, face, frontHair, backHair, body);
        // Local heights add up from Body to Head to FrontHair: with the body at 1, the head at 1.5
        // and the hair at 0.5, headStartY is 2.5 and hairStartY 3.
        headStartY = head.transform.LocalPosition.Y + body.transform.LocalPosition.Y;
        hairStartY = headStartY + frontHair.transform.LocalPosition.Y;
        AddSlot(Slot.LeftHand, leftHand.lowerArm);
        AddSlot(Slot.RightHand, rightHand.lowerArm);
        AddSlot(Slot.LeftLeg, leftLeg.GetAttachPoint());
        AddSlot(Slot.RightLeg, rightLeg.GetAttachPoint());
        AddSlots(head, face, body);
        animator = new(type, head, leftHand, rightHand, leftLeg, rightLeg);
        // Has to wait for the parts: SetHair returns silently while frontHair is null, so the
        // saved hair would be lost.
        TakeSavedLook();
    }

    private protected void AddSlots(Head head, Face face, Body body)
    {
        AddSlot(Slot.Head, head.transform);
        AddSlot(Slot.Face, face.transform);
        AddSlot(Slot.Mouth, face.mouth);
        AddSlot(Slot.Body, body.transform);
    }

    private protected Node GetPart(string path) => CharacterComponent.GetNode(this, path);

    /// <summary>Hands, legs and the mouth know what comes near; all but the mouth take things.</summary>
    void AddSlot(Slot kind, Node? node)
    {
        if (node == null) return;
        var feels = kind is not (Slot.Head or Slot.Face or Slot.Body);
        // A hand gets all three handlers, the head only the one for attaching, the mouth only
        // enter and exit.
        ItemComponentTrigger.AddTo(node, this, kind, feels ? OnComponentEnterTrigger : null, feels ? OnComponentExitTrigger : null,
            kind == Slot.Mouth ? null : OnComponentAttachItemTrigger);
    }

    void TakeSavedLook()
    {
        var saved = archiveData;
        this.InitClothes(saved.topsId, saved.topsIconId, saved.pantsId, saved.shoesId);
        TakeSavedFace();
        InitHair(saved.hairId, saved.hairColor);
        SetTattoo(saved.tattooId);
        // PackData writes this number from a byte, so the cast gives back what was saved.
        fingernailId = (byte)saved.intParam1;
        ResetBlinkTime();
    }

    /// <summary>What everybody has, babies too.</summary>
    private protected void TakeSavedFace()
    {
        var saved = archiveData;
        InitBody(saved.bodyId, saved.bodyColor);
        InitHead(saved.headId);
        InitFace(saved.browId, saved.eyeId, saved.noseId, saved.mouthId, saved.featureId);
        SetFaceColors(saved.browColor, saved.eyeColor, saved.noseColor, saved.mouthColor, saved.featureColor);
    }
}
