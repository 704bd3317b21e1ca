/*
 * Cycles a colour index, held in archiveData.state, through a fixed table. ShowColor stores the
 * index and tints the sprites, and Dip reads it back to colour a brush, so ShowColor has to run
 * first. Brushes get the colour both when they are attached and at each later tap.
 */
using System.Text.Json.Nodes;

namespace Brambletown.Game;

/// <summary>
/// Each tap gives it the next of five colours, on all nodes with "Color" in their name. Paint brushes that are put into it take
/// that colour too.
/// </summary>
[ScriptType(ItemScriptTypeConst.COLOR_CHANGER_B)]
public class ColorChangerBItem : BaseItem
{
    static readonly Color[] colors =
    [
        Color.FromBytes(255, 78, 99), Color.FromBytes(18, 124, 172), Color.FromBytes(255, 208, 62),
        Color.FromBytes(204, 85, 119), Color.FromBytes(64, 154, 103),
    ];

    SpriteRenderer[] spriteRenderers = [];

    public int colorIndex => archiveData.state;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        spriteRenderers = [.. renders.OfType<SpriteRenderer>().Where(sprite => sprite.Node.Name.Contains("Color", StringComparison.Ordinal))];
        ShowColor(CheckedIndex(data.state, colors.Length));
    }

    public override bool AttachItem(BaseItem? item, DepthType depthType, AttachType attachType, bool updatePosition, int attachTypeIndex)
    {
        // Dipped ahead of the base call, so a brush takes the colour whatever the base returns.
        // Dip passes over null and items that are no brush.
        Dip(item);
        return base.AttachItem(item, depthType, attachType, updatePosition, attachTypeIndex);
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        // After the last colour, index 4, comes (4 + 1) % 5 = 0, the first.
        ShowColor((colorIndex + 1) % colors.Length);
        foreach (var child in childItems) Dip(child);
    }

    public override void PackData(JsonObject json)
    {
        base.PackData(json);
        // Written for every colour, the first one's 0 included.
        json[AttributeName.STATE] = colorIndex;
    }

    void ShowColor(int index)
    {
        archiveData.state = index;
        foreach (var sprite in spriteRenderers) sprite.Color = colors[index];
    }

    void Dip(BaseItem? item) => (item as IPaintBrush)?.SetColor(colors[colorIndex]);
}
