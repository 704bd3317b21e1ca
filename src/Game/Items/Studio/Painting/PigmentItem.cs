namespace Brambletown.Game;

/// <summary>
/// A pot of paint with a brush in it. A tap lifts the brush, sinks those of the other pots, and gives the <see cref="PaintBoardItem"/>
/// that the row names this colour.
/// </summary>
[Needs("Model/Brush")]
public class PigmentItem : RisingPaintItem
{
    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        data.color = itemData.color;
        Rises(Child("Brush"), height: 0.3f);
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        Sound(AudioConst.SELECT_PAINT);
        foreach (var item in Scene.Instance.GetAllItem())
            if (item is PigmentItem pot) pot.SetState(pot.itemData.id == itemData.id ? (int)State.Up : (int)State.Default);
        if (Partner<PaintBoardItem>(Params.Whole) is { } board) board.paintColor = paintColor;
    }
}
