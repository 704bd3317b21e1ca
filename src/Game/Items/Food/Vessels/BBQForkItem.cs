namespace Brambletown.Game;

/// <summary>A long fork that takes only food. Let go with the food at a mouth, the food is eaten and the fork falls.</summary>
[ScriptType(ItemScriptTypeConst.BBQ_FORK)]
public class BBQForkItem : BaseItem
{
    public override bool CanPlaceItem(BaseItem? item) => item is { itemData.canEat: true };

    public override void SetCollilderTriggerEnabled(bool val)
    {
        base.SetCollilderTriggerEnabled(val);
        foreach (var food in childItems) Carry(food, val);
    }

    public override void LateTick()
    {
        base.LateTick();
        // Another finger has just put it there.
        if (isDrag && childItems is [{ isDrag: false } food, ..]) Carry(food, true);
    }

    /// <summary>While the fork is dragged, its food meets mouths as if it were dragged itself.</summary>
    static void Carry(BaseItem food, bool val)
    {
        food.ClearColls();
        food.SetCollilderTriggerEnabled(val);
        food.IsDrag(val);
    }

    public override void TouchUp(TouchEventData touchEventData)
    {
        if (childItems is [var food, ..] && food.CheckEat() is { } eater) MouthFeeding.DropBefore(eater, this, touchEventData);
        base.TouchUp(touchEventData);
    }
}
