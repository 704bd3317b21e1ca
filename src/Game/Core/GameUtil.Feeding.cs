namespace Brambletown.Game;

// Food, medicine and drinks. Any item may be asked: only people, animals and cups answer.
public static partial class GameUtil
{
    public static bool IsAnimal(BaseItem? item) => IsAnimal(item?.itemData);

    public static bool IsAnimal(ItemData? row) => row?.scriptType is ItemScriptTypeConst.ANIMAL_B or ItemScriptTypeConst.SPINE_ANIMAL;

    public static void EatThings(BaseItem? targetItem, BaseItem food) => (targetItem as IEater)?.EatThings(food);

    /// <summary>False for those who have no mouth.</summary>
    public static bool SetItemMouthOpen(BaseItem? targetItem) => SetItemMouth(targetItem, isOpen: true);

    public static bool SetItemMouthNormal(BaseItem? targetItem) => SetItemMouth(targetItem, isOpen: false);

    /// <summary>Something is poured out over an item: animals grow by it, cups fill up.</summary>
    public static void OnWaterContainerCollItem(BaseItem? targetItem, float minusVal, Color waterColor, float addFill, bool includeCup = true)
    {
        if (targetItem is IAnimal animal) animal.AddGrowUpTime(minusVal);
        else if (includeCup && targetItem is ICup cup)
        {
            cup.AddFill(addFill);
            if (addFill >= 1) cup.SetWaterColor(waterColor);
            else cup.UpdateMixColor(waterColor);
        }
    }

    public static void Cure(BaseItem? targetItem)
    {
        if (IsAnimal(targetItem)) (targetItem as IAnimal)?.Cure();
    }

    public static void TurnToThin(BaseItem? targetItem)
    {
        if (IsAnimal(targetItem)) (targetItem as IAnimal)?.TurnToThin();
    }

    static bool SetItemMouth(BaseItem? targetItem, bool isOpen)
    {
        if (targetItem is not IEater eater) return false;
        eater.SetMouthOpen(isOpen);
        return true;
    }
}
