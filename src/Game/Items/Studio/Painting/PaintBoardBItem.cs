namespace Brambletown.Game;

/// <summary>
/// One of the art studio's two big boards. A finger paints on it with the tool and the colour that were chosen on the
/// <see cref="PaintBoardToolItem"/>, and as broadly as the <see cref="BrushSizeToolItem"/> says; brushes draw with their own.
/// </summary>
[ScriptType(ItemScriptTypeConst.PAINT_BOARD_B)]
[Needs("Model/PaintBoard")]
[ReadsBack(AttributeName.COLOR)]
public class PaintBoardBItem : PaintedBoardItem
{
    /// <summary>How much of the new colour a pixel takes at each touch. So a pencil that rests darkens its dot.</summary>
    const float pencilAlphaLerpVal = 0.5f, brushAlphaLerpVal = 0.25f, sprayAlphaLerpVal = 0.2f;

    /// <summary>The widest reach of the spray for each unit of its size.</summary>
    const int SpayPaint = 20;

    /// <summary>In pixels, half of their width, but for the marker: the scale of its shape.</summary>
    static readonly (int Pencil, float Marker, int Spray, int Eraser)[] sizes = [(3, 0.4f, 2, 10), (5, 0.8f, 3, 30), (7, 1.2f, 4, 60)];

    public enum Brush { Pencil, Marker, SprayPaint, Eraser }

    readonly Speckle.Specks specks = new();
    int pencilSize = 4, eraserSize = 4, SpraySize = 4;
    float customBrushScale = 1;
    Sprite? customBrush;
    Stencil shape = Stencil.Empty;

    /// <summary>The tool of the stroke that is being painted. A carried brush draws like a pencil, whatever the fingers have chosen.</summary>
    Brush strokeBrush;

    public Brush curBrushTpye { get; private set; }

    public Color paintColor { get; set; }

    public bool isVertical => boardWidth < boardHeight;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        if (!SetUpPicture(Child("PaintBoard"))) Picture.Fill(itemData.bodyColor.WithAlpha(1));
        Picture.Show();
    }

    /// <param name="brushTex2D">The shape that a marker stamps; the other tools do without.</param>
    /// <param name="brush">What fingers paint with from now on.</param>
    public void SetCustomBrush(Sprite? brushTex2D, Brush brush)
    {
        (customBrush, curBrushTpye) = (brushTex2D, brush);
        if (brush == Brush.Marker) ReadCurrentCustomBrush();
    }

    /// <param name="idx">0 to 2, from fine to broad.</param>
    public void SetBrushSize(int idx)
    {
        (pencilSize, customBrushScale, SpraySize, eraserSize) = sizes[idx];
        if (curBrushTpye == Brush.Marker) ReadCurrentCustomBrush();
    }

    void ReadCurrentCustomBrush() => shape = customBrush == null ? Stencil.Empty : new(customBrush, customBrushScale);

    public override void TouchDown(TouchEventData touchEventData) => PaintDown(touchEventData, paintColor, pencilSize, curBrushTpye, 0, 0);

    public override void TouchMove(TouchEventData touchEventData) => PaintMove(touchEventData, paintColor, pencilSize, curBrushTpye, 0, 0);

    public override void TouchUp(TouchEventData touchEventData) => PaintUp(touchEventData, paintColor, pencilSize, curBrushTpye, 0, 0);

    public override void PaintDown(TouchEventData touchEventData, Color color, int brushSize, float difX, float difY) =>
        PaintDown(touchEventData, color, brushSize, Brush.Pencil, difX, difY);

    public override void PaintMove(TouchEventData touchEventData, Color color, int brushSize, float difX, float difY) =>
        PaintMove(touchEventData, color, brushSize, Brush.Pencil, difX, difY);

    public override void PaintUp(TouchEventData touchEventData, Color color, int brushSize, float difX, float difY) =>
        PaintUp(touchEventData, color, brushSize, Brush.Pencil, difX, difY);

    /// <summary>A stroke begins, unless another finger paints.</summary>
    /// <param name="touchEventData">Who paints.</param>
    /// <param name="color">For the pencil. Marker and spray take the board's <see cref="paintColor"/>.</param>
    /// <param name="brushSize">Half of the pencil's width, in pixels. The other tools have the board's sizes.</param>
    /// <param name="brushType">The tool.</param>
    /// <param name="difX">From the finger to the tip of its brush, in units.</param>
    /// <param name="difY">The same upward.</param>
    public void PaintDown(TouchEventData touchEventData, Color color, int brushSize, Brush brushType, float difX, float difY)
    {
        PaintsWith(touchEventData, brushType);
        if (!BeginStroke(touchEventData, difX, difY)) return;
        Paint(color, brushSize, brushType);
        if (brushType == Brush.SprayPaint) PlayAudio(AudioConst.SPRAY_3, isLoop: true);
    }

    public void PaintMove(TouchEventData touchEventData, Color color, int brushSize, Brush brushType, float difX, float difY)
    {
        PaintsWith(touchEventData, brushType);
        if (GoOn(touchEventData, difX, difY)) Paint(color, brushSize, brushType);
    }

    public void PaintUp(TouchEventData touchEventData, Color color, int brushSize, Brush brushType, float difX, float difY)
    {
        PaintsWith(touchEventData, brushType);
        if (!EndStroke(touchEventData, difX, difY)) return;
        Paint(color, brushSize, brushType);
        StopAudio();
    }

    void PaintsWith(TouchEventData finger, Brush brush)
    {
        if (clrFingerId == NoFinger || clrFingerId == finger.fingerId) strokeBrush = brush;
    }

    void Paint(Color color, int brushSize, Brush brush)
    {
        switch (brush)
        {
            case Brush.Pencil:
                Paint(brushSize, brushSize >> 2, brushSize, new Blend(color.WithAlpha(1), pencilAlphaLerpVal));
                break;
            case Brush.SprayPaint:
                var radius = SpraySize * SpayPaint;
                Paint(SpraySize, SpraySize * 2, radius, new Speckle(new(paintColor, sprayAlphaLerpVal), radius, specks));
                break;
            case Brush.Eraser:
                Paint(eraserSize, eraserSize >> 2, eraserSize, new Blend(Color.White, amount: 1));
                break;
            case Brush.Marker:
                PaintWithMarker(new(paintColor, brushAlphaLerpVal));
                break;
        }
    }

    void PaintWithMarker(Blend ink)
    {
        if (Vector2.Distance(oldUV, curUV) <= shape.Spacing) shape.Stamp(Picture, (int)curUV.X, (int)curUV.Y, ink);
        else
            foreach (var (x, y) in new Stamps(oldUV, curUV, shape.Spacing, isStepped: true)) shape.Stamp(Picture, x, y, ink);
    }

    /// <summary>A marker isn't held back at the edges: <see cref="Stencil.Stamp"/> has its own rules there.</summary>
    public override int CheckPixelX(int x) => strokeBrush == Brush.Marker ? x : base.CheckPixelX(x);

    /// <inheritdoc cref="CheckPixelX"/>
    public override int CheckPixelY(int y) => strokeBrush == Brush.Marker ? y : base.CheckPixelY(y);
}
