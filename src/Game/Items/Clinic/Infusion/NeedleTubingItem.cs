namespace Brambletown.Game;

/// <summary>
/// A syringe that empties while it is held to a hand, a baby or a pet, and cures the pet. "Pole" sinks along, between two heights
/// that <c>scriptParams</c> may give: where it ends, and how far above that it begins.
/// </summary>
[ScriptType(ItemScriptTypeConst.NEEDLE_TUBING), Needs("Model/WaterFill", "Model/Pole")]
public class NeedleTubingItem : BaseItem
{
    const float UsualMin = 0.11f, UsualAdd = 0.19f;

    /// <summary>Of the whole, in a second.</summary>
    const float Flow = 0.25f;

    FillLevel water = null!;
    Node pole = null!;
    float minVal, addVal;
    Vector2 originalSize, originalOffset;

    public BaseItem? targetItem { get; private set; }

    public float fillAmount => water.Value;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        (minVal, addVal) = Params.IsEmpty ? (UsualMin, UsualAdd) : (Params.Number(0, UsualMin), Params.Number(1, UsualAdd));
        pole = Child("Pole");
        water = new(Child<SpriteRenderer>("WaterFill")) { Color = itemData.bodyColor };
        if (coll is { } box) (originalSize, originalOffset) = (box.Size, box.Offset);
        SetFillAmount(1);
    }

    /// <summary>The item's box loses at its top what the pole has sunk.</summary>
    void SetFillAmount(float val)
    {
        water.Value = val;
        pole.SetLocalY(addVal * fillAmount + minVal);
        var cut = (1 - fillAmount) * addVal;
        SetModelCollSize(originalSize - new Vector2(0, cut));
        SetModelCollOffset(originalOffset - new Vector2(0, cut / 2));
    }

    public override void OnItemCompTriggerEnter(ColliderData collData)
    {
        base.OnItemCompTriggerEnter(collData);
        if (!water.IsEmpty && IsHand(collData)) targetItem = collData.item;
    }

    public override void OnItemCompTriggerExit(ColliderData collData)
    {
        base.OnItemCompTriggerExit(collData);
        if (IsHand(collData)) Leave(collData.item);
    }

    public override void OnItemTriggerEnter(ColliderData collData)
    {
        base.OnItemTriggerEnter(collData);
        if (water.IsEmpty || !IsBabyOrPet(collData.item)) return;
        targetItem = collData.item;
        GameUtil.Cure(targetItem);
    }

    public override void OnItemTriggerExit(ColliderData collData)
    {
        base.OnItemTriggerExit(collData);
        if (IsBabyOrPet(collData.item)) Leave(collData.item);
    }

    static bool IsHand(ColliderData contact) => contact.trigger?.type is ItemComponentTrigger.Type.LeftHand or ItemComponentTrigger.Type.RightHand;

    static bool IsBabyOrPet(BaseItem item) => item.IsAnimal() || item.IsScriptType(ItemScriptTypeConst.BABY);

    void Leave(BaseItem patient)
    {
        if (patient == targetItem) targetItem = null;
    }

    public override void LateTick()
    {
        base.LateTick();
        if (targetItem is null) return;
        SetFillAmount(fillAmount - Flow * Clock.FrameTime);
        if (water.IsEmpty) targetItem = null;
    }

    public override void TouchUp(TouchEventData touchEventData)
    {
        base.TouchUp(touchEventData);
        targetItem = null;
    }
}
