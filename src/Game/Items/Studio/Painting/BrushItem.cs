namespace Brambletown.Game;

/// <summary>A brush with a colour of its own, which stands higher while it is chosen.</summary>
public class BrushItem : RisingPaintItem
{
    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        Rises(Child(""), height: 0.2f);
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        Sound(AudioConst.SELECT_PAINT);
    }
}
