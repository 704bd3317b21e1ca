namespace Brambletown.Game;

/// <summary>
/// What all pets have in common, however they are drawn: they eat, grow by it, fall ill and recover, wear hats and leave
/// droppings. A kind supplies the looks, and calls <see cref="SetUpSlots"/> in its <c>Init</c>.
/// </summary>
public abstract partial class PetItem : BaseItem, IAnimal
{
    static readonly string[] droppingSounds = [AudioConst.SHIT + "1", AudioConst.SHIT + "2", AudioConst.SHIT + "3"];

    protected Node mouth = null!, head = null!;
    BoxCollider? mouthColl, headColl;
    Countdown blinkWait;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        originalModelScale = Child("").LocalScale.XY;
        ResetBlinkTime();
    }

    /// <summary>Makes the two nodes the slots for food and for hats. Each needs a guide of its own for that.</summary>
    protected void SetUpSlots(Node mouth, Node head)
    {
        (this.mouth, this.head) = (mouth, head);
        (mouthColl, headColl) = (mouth.GetComponent<BoxCollider>(), head.GetComponent<BoxCollider>());
        if (mouthColl != null)
            ItemComponentTrigger.AddTo(mouth, this, ItemComponentTrigger.Type.Mouth, OnEnterMouth, OnExitMouth);
        ItemComponentTrigger.AddTo(head, this, ItemComponentTrigger.Type.Head, onAttach: PutOnHat);
    }

    public override bool IsAnimal() => true;

    public override void LateTick()
    {
        base.LateTick();
        if (isDIYObj) return;
        if (blinkWait.Ends())
        {
            ResetBlinkTime();
            Blink();
        }
        StepFace();
        StepHealth();
        if (isPlayBlowHairAnim) StepBlowing();
        LateUpdateShakeAnim();
        // Last, as it may end this item.
        StepGrowth();
    }

    public virtual void ResetBlinkTime() => blinkWait.Start(Chance.Range(2f, 5f));

    /// <summary>Called every few seconds, also while it sleeps.</summary>
    protected abstract void Blink();

    /// <summary>Called in every frame: ends the faces that last only a while.</summary>
    protected abstract void StepFace();

    /// <summary>For a bed to call.</summary>
    public abstract void SetAsleep(bool isAsleep);

    public abstract void SetMouthOpen(bool isOpen);

    /// <summary>Food is held to the mouth of a pet that can eat.</summary>
    protected abstract void OnFoodNear();

    /// <summary>Food has left the mouth, eaten or not.</summary>
    protected abstract void OnFoodGone();

    void OnEnterMouth(BaseItem item, ItemComponentTrigger slot)
    {
        if (item.CanEat() && CanEatThings()) OnFoodNear();
    }

    void OnExitMouth(BaseItem item, ItemComponentTrigger slot)
    {
        if (item.CanEat()) OnFoodGone();
    }

    public override bool CanPutHead(BaseItem item) => item.itemData.canPutPetHead;

    Node? PutOnHat(BaseItem hat, ItemComponentTrigger slot) =>
        AttachItem(hat, DepthType.Front, AttachType.PutHead, updatePosition: false, attachTypeIndex: -1) ? head : null;

    public override bool AttachItem(BaseItem? item, DepthType depthType, AttachType attachType, bool updatePosition, int attachTypeIndex)
    {
        if (item == null || item.parentItem != null || IsParentItem(item)) return false;
        if (attachType == AttachType.PutHead)
        {
            item.SetParent(head);
            if (updatePosition) item.SetLocalPosition(item.itemData.putPetHeadX, item.itemData.putPetHeadY);
        }
        return base.AttachItem(item, depthType, attachType, updatePosition, attachTypeIndex: -1);
    }

    public override void SetColliderEnabled(bool val)
    {
        base.SetColliderEnabled(val);
        if (mouthColl != null) mouthColl.Enabled = val;
        if (headColl != null) headColl.Enabled = val;
    }

    public override void DoubleTouch(TouchEventData touchEventData)
    {
        base.DoubleTouch(touchEventData);
        var position = GetPosition().XY;
        if (Make(position) is not { } dropping) return;
        dropping.DropDown(position - new Vector2(0, 0.2f));
        Sound(droppingSounds);
    }
}
