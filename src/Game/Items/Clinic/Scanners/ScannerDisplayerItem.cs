namespace Brambletown.Game;

/// <summary>A screen that shows what a scanner sees: its picture, "Displayer", moves against the scanner's way, and is black while that is off.</summary>
[Saves(AttributeName.MODEL_X, AttributeName.MODEL_Y), Needs("Model/Displayer")]
public class ScannerDisplayerItem : BaseItem
{
    /// <summary>How far the picture goes for each unit of the scanner's way.</summary>
    static readonly Vector2 Scale = new(-0.3f, -0.91f);

    SpriteRenderer displayer = null!;
    Vector2 originalPos;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        displayer = Child<SpriteRenderer>("Displayer");
        originalPos = displayer.Node.LocalPosition.XY;
        Shift(new(data.modelX, data.modelY));
    }

    /// <summary>The scanner is so far from where it started.</summary>
    public void SetRelativePosition(float x, float y) => Shift(new Vector2(x, y) * Scale);

    public void IsShowDisplayer(bool val) => displayer.SetSpriteColor(val ? Color.White : Color.Black);

    void Shift(Vector2 offset)
    {
        displayer.Node.SetLocalXY(originalPos + offset);
        (archiveData.modelX, archiveData.modelY) = (offset.X, offset.Y);
    }
}
