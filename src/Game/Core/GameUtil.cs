namespace Brambletown.Game;

/// <summary>What many kinds of items do with each other. Missing items and renderers are left alone.</summary>
public static partial class GameUtil
{
    static readonly string[] digits = ["0", "1", "2", "3", "4", "5", "6", "7", "8", "9"];

    /// <summary>Those who were touched longest ago come first; at equal times the order stays.</summary>
    public static void SortByOperateTime<T>(List<T> people, Func<T, ItemArchiveData> recordOf)
    {
        var now = Clock.LocalTime.Ticks;
        foreach (var record in people.Select(recordOf))
        {
            // Somebody has turned the device's clock back: a time to come would keep this one last for ever.
            if (record.operateTime > now) record.operateTime = 0;
        }
        people.StableSort((a, b) => recordOf(a).operateTime.CompareTo(recordOf(b).operateTime));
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

    /// <summary>Does the text stand in any list of the table?</summary>
    public static bool IsExist(string val, IReadOnlyDictionary<string, string[]> dic)
    {
        foreach (var (_, texts) in dic)
            if (texts.Contains(val)) return true;
        return false;
    }

    /// <summary>Any id from that place of the list on.</summary>
    public static int GetRandomId(IReadOnlyList<int> ids, int startIndex = 0) => ids[Chance.Range(startIndex, ids.Count)];

    /// <summary>The same from one of two lists: the longer one comes up more often. 0 if neither is that long.</summary>
    public static int GetRandomId(IReadOnlyList<int> ids1, IReadOnlyList<int> ids2, int startIndex = 0) =>
        (ids1.Count > startIndex, ids2.Count > startIndex) switch
        {
            (true, true) => GetRandomId(Chance.Range(0, ids1.Count + ids2.Count) < ids1.Count ? ids1 : ids2, startIndex),
            (true, false) => GetRandomId(ids1, startIndex),
            (false, true) => GetRandomId(ids2, startIndex),
            _ => 0,
        };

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

    /// <summary>Shows a number with sprites named "0" to "9", one on each child of the node, the last digit on the last child.</summary>
    /// <param name="isHideZero">Hides the places before the number; otherwise they show 0.</param>
    public static void SetNum(Node numTrans, SpriteAssets spriteAssets, int num, bool isHideZero = true)
    {
        Span<char> text = stackalloc char[11];
        num.TryFormat(text, out var length);
        var lead = Math.Max(numTrans.ChildCount - length, 0);
        for (var i = 0; i < numTrans.ChildCount; i++)
        {
            var place = numTrans.Children[i];
            place.Active = i >= lead || !isHideZero;
            if (!place.Active || place.GetComponent<SpriteRenderer>() is not { } shown) continue;
            var sign = i >= lead ? text[i - lead] : '0';
            shown.Sprite = spriteAssets.GetSprite(sign == '-' ? "-" : digits[sign - '0']);
        }
    }
}
