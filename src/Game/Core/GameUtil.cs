namespace Brambletown.Game;

/// <summary>What many kinds of items do with each other. Missing items and renderers are left alone.</summary>
public static partial class GameUtil
{
    /// <summary>Those who were touched longest ago come first; at equal times the order stays.</summary>
    public static void SortCharactersByOperateTime<T>(List<T> items) where T : BaseItem
    {
        var now = Clock.LocalTime.Ticks;
        foreach (var item in items)
        {
            // Somebody has turned the device's clock back: a time to come would keep this one last for ever.
            if (item.archiveData.operateTime > now) item.archiveData.operateTime = 0;
        }
        items.StableSort(static (a, b) => a.archiveData.operateTime.CompareTo(b.archiveData.operateTime));
    }

    /// <summary>From the word that templates and tables use.</summary>
    public static DepthType TranslateDepthType(string? val) => val switch
    {
        "front" => DepthType.Front,
        "ahead" => DepthType.Ahead,
        "behind" => DepthType.Behind,
        "back" => DepthType.Back,
        _ => DepthType.Error,
    };

    /// <summary>Some hair sits a little higher on a child.</summary>
    public static float CalculateHairY(int id, CharacterItem.Type cType, float val) =>
        cType == CharacterItem.Type.Child && GameConst.CHILD_NORMAL_Y_HAIRS.Contains(id) ? val + 0.05f : val;

    /// <summary>Does a thing that hangs like this sit on somebody's body?</summary>
    public static bool IsCharacterBodyAttachType(BaseItem.AttachType attachType) => attachType
        is >= BaseItem.AttachType.PutHead and <= BaseItem.AttachType.Wear
        or >= BaseItem.AttachType.PutLeftHand and <= BaseItem.AttachType.PutRightLeg;

    /// <summary>The machine has used up its beads, also those that lay on the clothes.</summary>
    public static void DeleteLaundryBead(List<BaseItem> childItems)
    {
        // Whoever hears of it takes the item out of this very list.
        for (var i = childItems.Count - 1; i >= 0; i--)
        {
            if (childItems[i].IsType(ItemTypeConst.LAUNDRY_BEAD)) childItems[i].RemoveSelf();
            else DeleteLaundryBead([.. childItems[i].childItems]);
        }
    }
}
