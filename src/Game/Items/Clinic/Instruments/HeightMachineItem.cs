namespace Brambletown.Game;

/// <summary>A height gauge: a finger pushes its "Pole" up and down, and "Num" tells in three places how tall somebody is whom it touches.</summary>
[Saves(AttributeName.MODEL_Y), Needs("Model/Pole")]
public class HeightMachineItem : BaseItem
{
    const float MIN_PLOE_Y = 0.6f, MAX_PLOE_Y = 4.5f;
    const int MAX_NUM = 200;

    Node pole = null!;
    Digits? digits;
    SlidingFinger finger;

    public float ploeY { get => archiveData.modelY; private set => archiveData.modelY = value; }

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        pole = Child("Pole");
        if (model?.Find("Num") is { } places) digits = DigitsOn(places);
        SetPoleY(ploeY != 0 ? ploeY : pole.LocalPosition.Y);
    }

    public void SetPoleY(float val)
    {
        ploeY = Math.Clamp(val, MIN_PLOE_Y, MAX_PLOE_Y);
        pole.SetLocalY(ploeY);
        digits?.Show((int)((ploeY - MIN_PLOE_Y) / (MAX_PLOE_Y - MIN_PLOE_Y) * MAX_NUM));
    }

    // Neither calls its base: a finger only pushes the pole.
    public override void TouchDown(TouchEventData touchEventData) => finger.Begin(touchEventData);

    public override void TouchMove(TouchEventData touchEventData) => SetPoleY(ploeY + finger.Step(touchEventData).Y);
}
