namespace Brambletown.Game;

/// <summary>A spray can that points to the left. The part of a car that it is held before takes the row's <c>color</c> in three seconds.</summary>
public class CarSprayItem : BaseItem
{
    const float PaintTime = 3;

    static readonly Vector2 MistCenter = new(-1.5f, 1.17f), MistSize = new(3, 0.8f);

    /// <summary>The part that is being sprayed.</summary>
    ItemComponentTrigger? target;
    Color originalColor;
    Countdown stayTime;

    public override void LateTick()
    {
        base.LateTick();
        if (!isDrag) return;
        Aim(NearestSlotIn(new(GetPosition().XY + MistCenter, MistSize), static slot => slot is { type: ItemComponentTrigger.Type.CarColor, owner: CarItem }));
        if (target is not { owner: CarItem car } || !stayTime.IsRunning) return;
        stayTime.Ends();
        var (from, to) = (originalColor.ToBytes(), itemData.color.ToBytes());
        car.ChangeColor(target.Node, Color.FromBytes(Mix(from.R, to.R), Mix(from.G, to.G), Mix(from.B, to.B)));
    }

    byte Mix(byte from, byte to) => (byte)(from + (to - from) * stayTime.Progress);

    void Aim(ItemComponentTrigger? part)
    {
        if (part == target) return;
        target = part;
        if (part is not { owner: CarItem car }) return;
        originalColor = car.GetColor(part.Node);
        stayTime.Start(PaintTime);
    }

    public override void PlayDragEffect(double z, int sortType)
    {
        base.PlayDragEffect(z, sortType);
        TintEffect(dragEfc, itemData.color, upTo: Color.White);
    }

    public override void TouchUp(TouchEventData touchEventData)
    {
        Aim(null);
        base.TouchUp(touchEventData);
    }
}
