namespace Brambletown.Game;

/// <summary>A long fork that takes only food. Let go with the food at a mouth, the food is eaten and the fork falls.</summary>
[ScriptType(ItemScriptTypeConst.BBQ_FORK)]
public class BBQForkItem : BaseItem
{
    public override bool CanPlaceItem(BaseItem? item) => item is { itemData.canEat: true };

    /// <summary>While the fork is dragged, its food meets mouths as if it were dragged itself.</summary>
    public override void SetCollilderTriggerEnabled(bool val)
    {
        base.SetCollilderTriggerEnabled(val);
        foreach (var food in childItems)
        {
            food.ClearColls();
            food.SetCollilderTriggerEnabled(val);
            food.IsDrag(val);
        }
    }

    public override void TouchUp(TouchEventData touchEventData)
    {
        if (childItems is [var food, ..] && food.CheckEat() is { } eater) MouthFeeding.DropBefore(eater, this, touchEventData);
        base.TouchUp(touchEventData);
    }
}
