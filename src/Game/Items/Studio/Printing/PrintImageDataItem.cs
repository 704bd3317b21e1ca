using System.Text.Json.Nodes;

namespace Brambletown.Game;

/// <summary>
/// A printed picture, in the shape of its frame. The frame and the sprite "Sprite", its blank sheet, are drawn; the
/// <see cref="PrintingMachineBItem"/> puts a painting there.
/// </summary>
[ScriptType(ItemScriptTypeConst.PRINT_IMAGE_DATA), Saves(AttributeName.STATE)]
[Needs("Model/Sprite")]
public class PrintImageDataItem : BaseItem
{
    /// <summary>Paper that is fainter than this counts as cut off.</summary>
    const byte LeastAlpha = 11;

    SpriteRenderer? spriteRender;

    /// <summary>The blank sheet, whose ink is the shape that a painting is cut to.</summary>
    Sprite? frame;

    /// <summary>None while the sheet is blank.</summary>
    public PaintedPicture? Picture { get; private set; }

    /// <summary>In pixels.</summary>
    public int texWidth { get; private set; } = 1;

    /// <inheritdoc cref="texWidth"/>
    public int texHeight { get; private set; } = 1;

    public bool isVertical { get; private set; }

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        if (data.state <= 0) data.state = 1;
        isVertical = Params.Text(1) == "v";
        spriteRender = Child<SpriteRenderer>("Sprite");
        StaysReadable(spriteRender.Node);
        frame = spriteRender.Sprite;
        if (frame == null)
        {
            LogBadData("\"Sprite\" has no picture");
            return;
        }
        (texWidth, texHeight) = ((int)frame.Rect.Width, (int)frame.Rect.Height);
        if (isVertical ? texWidth > texHeight : texWidth < texHeight) LogBadData($"a sheet of {texWidth} x {texHeight} pixels doesn't lie as scriptParams says");
        var stored = NewPicture();
        if (stored.Load()) Adopt(stored);
    }

    /// <summary>Prints on it, once.</summary>
    /// <param name="bytes">As many pixels as its sheet has, 4 bytes each, the bottom row first.</param>
    public void WritePixel(ReadOnlySpan<byte> bytes)
    {
        var picture = Picture ?? NewPicture();
        picture.Fill(bytes);
        RemoveExtraPixel(picture);
        Adopt(picture);
    }

    /// <summary>Cuts a painting to the shape of the sheet. The lowest row and the left column always go.</summary>
    void RemoveExtraPixel(PaintedPicture picture)
    {
        var mask = frame!.GetPlain();
        for (var y = 0; y < texHeight; y++)
            for (var x = 0; x < texWidth; x++)
                if (x == 0 || y == 0 || mask[picture.IndexOf(x, y) + 3] < LeastAlpha) picture.PixelAt(x, y)[3] = 0;
    }

    PaintedPicture NewPicture() => new(this, texWidth, texHeight);

    void Adopt(PaintedPicture picture)
    {
        Picture = picture;
        picture.Show();
        spriteRender!.Sprite = picture.Sprite;
    }

    public override void PackData(JsonObject json)
    {
        base.PackData(json);
        Picture?.Save();
    }

    public override void DestroySelf()
    {
        Picture?.Delete();
        base.DestroySelf();
    }
}
