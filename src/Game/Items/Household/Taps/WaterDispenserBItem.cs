namespace Brambletown.Game;

/// <summary>
/// A dispenser whose drink takes the next colour at every tap, in its tank "WaterFill" and in the stream. Its
/// <c>scriptParams</c> list the colours: "255,0,0|0,0,255".
/// </summary>
[Saves(AttributeName.STATE), Needs("Model/WaterFill")]
public class WaterDispenserBItem : WaterDispenserItem
{
    readonly List<Color> colors = [];
    SpriteRenderer[] waterFillSprites = [];

    public int colorIndex => archiveData.state;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        waterFillSprites = [.. Child("WaterFill").GetComponentsInTree<SpriteRenderer>()];
        var list = Params.Split('|');
        // Without any colour the first one is logged as missing.
        for (var i = 0; i < Math.Max(list.Count, 1); i++) colors.Add(ReadColor(list.Piece(i)));
        SetColor(data.state);
    }

    static Color ReadColor(Parameters rgb) => Color.FromBytes((byte)rgb.Int(0), (byte)rgb.Int(1), (byte)rgb.Int(2));

    public void SetColor(int val)
    {
        archiveData.state = val >= 0 && val < colors.Count ? val : 0;
        waterSprite.Color = colors[colorIndex];
        foreach (var fill in waterFillSprites) fill.Color = colors[colorIndex];
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        Sound(AudioConst.BTN_1);
        SetColor(colorIndex + 1);
    }

    public override Color GetBodyColor() => waterSprite.Color;
}
