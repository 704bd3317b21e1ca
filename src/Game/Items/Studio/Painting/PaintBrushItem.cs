namespace Brambletown.Game;

/// <summary>A brush with one colour for good.</summary>
[ScriptType(ItemScriptTypeConst.PAINT_BRUSH)]
public class PaintBrushItem : BoardBrushItem
{
    protected override Color Paint => itemData.color;
}
