namespace Brambletown.Game;

/// <summary>A brush that takes the colour of the pot into which it is put, and shows it on its bristles.</summary>
[ScriptType(ItemScriptTypeConst.PAINT_BRUSH_B), Saves(AttributeName.COLOR)]
public class PaintBrushBItem : BoardBrushItem, IPaintBrush
{
    SpriteRenderer? colorSprite;

    public Color paintColor => archiveData.color;

    protected override Color Paint => paintColor;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        colorSprite = model?.Find("Color")?.GetComponent<SpriteRenderer>();
        SetColor(data.color);
    }

    public void SetColor(Color color)
    {
        archiveData.color = color;
        if (colorSprite != null) colorSprite.Color = color;
    }
}
