using System.Globalization;
using static Brambletown.Game.BaseItem;

namespace Brambletown.Game;

/// <summary>What an <see cref="ItemResetItem"/> remembers of one item: which it was, and where on its parent.</summary>
public sealed record ItemResetItemChildData(
    string index, string itemId, float x, float y, string parentIndex, DepthType depthType, AttachType attachType, float waterHeight)
{
    public ItemResetItemChildData(BaseItem item) : this(
        item.archiveData.index, item.itemData.id, item.GetLocalPosition().X, item.GetLocalPosition().Y,
        item.parentItem?.archiveData.index ?? "", item.parentItem == null ? default : item.depthSystem.depthType, item.attachType,
        item.parentItem is { } parent && item.IsWaterItem(parent.itemData) ? item.waterHeight : 0)
    {
    }

    /// <summary>The fields with commas between them. The water height is left out where there is none.</summary>
    public string PackData()
    {
        if (index == "") return "";
        var text = FormattableString.Invariant($"{index},{itemId},{x:F4},{y:F4},{parentIndex},{(int)depthType},{(int)attachType}");
        return waterHeight == 0 ? text : FormattableString.Invariant($"{text},{waterHeight}");
    }

    /// <summary>None for a text that <see cref="PackData"/> can't have written.</summary>
    public static ItemResetItemChildData? Unpack(string text)
    {
        var parts = text.Split(',');
        var waterHeight = 0f;
        return parts.Length is 7 or 8 && IsNumber(parts[2], out var x) && IsNumber(parts[3], out var y)
            && int.TryParse(parts[5], out var depthType) && int.TryParse(parts[6], out var attachType)
            && (parts.Length == 7 || IsNumber(parts[7], out waterHeight))
            ? new(parts[0], parts[1], x, y, parts[4], (DepthType)depthType, (AttachType)attachType, waterHeight)
            : null;

        static bool IsNumber(string part, out float number) =>
            float.TryParse(part, NumberStyles.Float, CultureInfo.InvariantCulture, out number) && float.IsFinite(number);
    }
}
