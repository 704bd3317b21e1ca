namespace Brambletown.Game;

/// <summary>
/// Feeds a mouth from an item that stays behind: a bite after a second at the mouth, or at once when the item is let go there.
/// <see cref="FeedingItem"/> has one wired to its hooks; a class with another base calls it from the same hooks.
/// </summary>
/// <param name="food">The box, the spoon or the cake.</param>
/// <param name="hasFood">Whether there is a bite left.</param>
/// <param name="onBite">Takes a bite away.</param>
/// <param name="closesMouth">False leaves the mouth to the eating animation after the last timed bite.</param>
public sealed class MouthFeeding(BaseItem food, Func<bool> hasFood, Action onBite, bool closesMouth = true)
{
    const float FirstBite = 1, NextBite = 2;

    /// <summary>What is let go at a mouth looks for its landing place from so far below the eater.</summary>
    const float DropBelow = 0.2f;

    Countdown stay;

    /// <summary>Whose mouth it touches.</summary>
    public BaseItem? eatFoodItem { get; private set; }

    public void Enter(ColliderData collData)
    {
        if (!IsMouth(collData) || !hasFood()) return;
        RemoveOldEatFoodItem();
        eatFoodItem = collData.item;
        stay.Start(FirstBite);
        GameUtil.SetItemMouthOpen(eatFoodItem);
    }

    public void Exit(ColliderData collData)
    {
        if (IsMouth(collData) && collData.item == eatFoodItem) RemoveOldEatFoodItem();
    }

    public void Step()
    {
        // A ladle may be poured into a cup while it touches a mouth.
        if (eatFoodItem != null && !hasFood()) RemoveOldEatFoodItem();
        if (!eatFoodItem.IsAlive() || !stay.Ends()) return;
        GameUtil.EatThings(eatFoodItem, food);
        onBite();
        if (hasFood()) stay.Start(NextBite);
        else if (closesMouth) RemoveOldEatFoodItem();
        else eatFoodItem = null;
    }

    /// <summary>Before the base's <c>TouchUp</c>. At a mouth it ends the drag, so that nobody swallows or takes the item itself.</summary>
    public void Release(TouchEventData touch)
    {
        var eater = eatFoodItem;
        eatFoodItem = null;
        if (!eater.IsAlive()) return;
        GameUtil.EatThings(eater, food);
        onBite();
        DropBefore(eater, food, touch);
    }

    /// <summary>Closes the eater's mouth, and forgets the eater.</summary>
    public void RemoveOldEatFoodItem()
    {
        if (eatFoodItem.IsAlive()) GameUtil.SetItemMouthNormal(eatFoodItem);
        eatFoodItem = null;
    }

    /// <summary>Ends an item's drag without the drop decision: it falls to the eater's feet.</summary>
    public static void DropBefore(BaseItem eater, BaseItem item, TouchEventData touch)
    {
        item.ReleaseDrag(touch, needCheckColls: false);
        item.DropDown(new(item.GetPosition().X, eater.GetPosition().Y - DropBelow), isChosen: false);
        item.depthSystem.SortBaseNode();
    }

    static bool IsMouth(ColliderData collData) => collData.trigger?.type == ItemComponentTrigger.Type.Mouth;
}
