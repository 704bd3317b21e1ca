namespace Brambletown.Game;

/// <summary>
/// A board to draw on with one colour, as in a school. Some are colouring pages, which take paint only where something is
/// drawn. A <see cref="BoardEraserItem"/> wipes it, and brushes paint on it, too.
/// </summary>
[ScriptType(ItemScriptTypeConst.PAINT_BOARD), Saves(AttributeName.COLOR)]
public class PaintBoardItem : PaintedBoardItem
{
    const int LargestBrush = 500;

    int defaultBrushSize;
    bool skipDrawAlpha;

    /// <summary>What a finger paints with.</summary>
    public Color paintColor { get => archiveData.color; set => archiveData.color = value; }

    bool HasAlpha => Picture.Channels == 4;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        defaultBrushSize = Params.Key("i1").Int(or: 4);
        skipDrawAlpha = Params.Key("sda").Whole == "1";
        if (!SetUpPicture(Child(""), channels: itemData.state == 1 ? 4 : 3) && !(Params.Has("fill") && CopyFill()) && !HasAlpha)
            Picture.Fill(itemData.bodyColor);
        Picture.Show();
    }

    bool CopyFill()
    {
        var fill = Child<SpriteRenderer>("Fill").Sprite?.GetPlain(Picture.Channels);
        if (fill?.Length == Picture.Pixels.Length) Picture.Fill(fill);
        else LogBadData($"the picture of \"Fill\" isn't {texWidth} x {texHeight} pixels large");
        return fill?.Length == Picture.Pixels.Length;
    }

    /// <summary>In town only its picture changes. Whatever else things do by themselves, it doesn't.</summary>
    public override void LateTick()
    {
        if (IsDIY) base.LateTick();
        Picture.Show();
    }

    // While a house is being furnished, a finger carries it and doesn't paint.
    public override void TouchDown(TouchEventData touchEventData)
    {
        if (isDIYModel)
        {
            base.TouchDown(touchEventData);
            return;
        }
        // Some of them are ticklish.
        PlayClickSound();
        PaintDown(touchEventData, paintColor, defaultBrushSize, 0, 0);
    }

    public override void TouchMove(TouchEventData touchEventData)
    {
        if (isDIYModel) base.TouchMove(touchEventData);
        else PaintMove(touchEventData, paintColor, defaultBrushSize, 0, 0);
    }

    public override void TouchUp(TouchEventData touchEventData)
    {
        if (isDIYModel) base.TouchUp(touchEventData);
        else PaintUp(touchEventData, paintColor, defaultBrushSize, 0, 0);
    }

    public override void PaintDown(TouchEventData touchEventData, Color color, int brushSize, float difX, float difY)
    {
        if (BeginStroke(touchEventData, difX, difY)) Paint(color, brushSize);
    }

    public override void PaintMove(TouchEventData touchEventData, Color color, int brushSize, float difX, float difY)
    {
        if (GoOn(touchEventData, difX, difY)) Paint(color, brushSize);
    }

    public override void PaintUp(TouchEventData touchEventData, Color color, int brushSize, float difX, float difY)
    {
        if (EndStroke(touchEventData, difX, difY)) Paint(color, brushSize);
    }

    void Paint(Color color, int brushSize)
    {
        var (r, g, b, _) = color.ToBytes();
        var radius = Math.Min(brushSize, LargestBrush);
        Paint(radius, radius >> 1, radius, new Cover(r, g, b, skipDrawAlpha));
    }

    /// <summary>Wipes a rectangle between two opposite corners, given in the world. Of a colouring page the drawing stays, without its paint.</summary>
    public void Eraser(Vector2 startPoint, Vector2 endPoint)
    {
        // On a mirrored board the left corner has the higher column.
        var (one, other) = (PixelAt(startPoint), PixelAt(endPoint));
        var (from, to) = (Vector2.Min(one, other), Vector2.Max(one, other));
        var (r, g, b, _) = itemData.bodyColor.ToBytes();
        ReadOnlySpan<byte> ground = [r, g, b];
        for (var y = (int)from.Y; y < to.Y; y++)
        {
            for (var x = (int)from.X; x < to.X; x++)
            {
                var pixel = Picture.PixelAt(x, y);
                if (HasAlpha && !(skipDrawAlpha && pixel[3] != 0)) pixel.Clear();
                else ground.CopyTo(pixel);
            }
        }
        if (to.Y > from.Y) Picture.Changed((int)from.Y, (int)(to.Y - from.Y));
    }

    /// <summary>A mirrored board counts from the other side, so that the paint lies under the finger.</summary>
    public override int CheckPixelX(int x) => model!.Scale.X < 0 ? texWidth - base.CheckPixelX(x) : base.CheckPixelX(x);

    /// <summary>Chalk: it covers what was there. On a colouring page what is clear stays clear.</summary>
    readonly struct Cover(byte r, byte g, byte b, bool keepsClear) : IPaint
    {
        public void Touch(Span<byte> pixel, int dx, int dy)
        {
            (pixel[0], pixel[1], pixel[2]) = (r, g, b);
            if (pixel.Length == 4 && !(keepsClear && pixel[3] == 0)) pixel[3] = byte.MaxValue;
        }
    }
}
