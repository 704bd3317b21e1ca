namespace Brambletown.Game;

/// <summary>A pipe high on a wall. Its model slides after the finger, within bounds, and sprays the row's <c>dragEfc</c> meanwhile.</summary>
[Saves(AttributeName.MODEL_X, AttributeName.MODEL_Y)]
public class WaterPipeItem : BaseItem
{
    const int SavedDecimals = 3;

    static readonly Vector2 Least = new(-2.4f, 7.5f), Most = new(0.6f, 9);

    Node pipe = null!;
    SlidingFinger finger;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        pipe = Child("");
        if (data.modelX != 0 || data.modelY != 0) pipe.SetLocalXY(data.modelX, data.modelY);
    }

    // None of the three calls its base: the item itself is never dragged.
    public override void TouchDown(TouchEventData touchEventData)
    {
        finger.Begin(touchEventData);
        Spray(true);
    }

    public override void TouchMove(TouchEventData touchEventData) => Remember(finger.Push(touchEventData, pipe, Least, Most));

    public override void TouchUp(TouchEventData touchEventData) => Spray(false);

    void Spray(bool on)
    {
        Hum(AudioConst.CAR_WATER, on);
        RunDragEffect(on);
    }

    void Remember(Vector2 place) =>
        (archiveData.modelX, archiveData.modelY) = (MathF.Round(place.X, SavedDecimals), MathF.Round(place.Y, SavedDecimals));
}
