namespace Brambletown.Game;

/// <summary>
/// A finger pushes its model up and down, between the two limits in "scriptParams". That is all a finger does: no drag, no tap and no
/// sound.
/// </summary>
[Saves(AttributeName.MODEL_Y)]
public class TouchMoveItem : BaseItem
{
    float minModelY, maxModelY;
    SlidingFinger finger;

    public float modelY => archiveData.modelY;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        if (Params.Count == 2) (minModelY, maxModelY) = (Params.Number(0), Params.Number(1));
        else LogBadData("scriptParams should be two limits");
        SetModelY(modelY);
    }

    public void SetModelY(float val) => model.SetLocalY(archiveData.modelY = float.Max(minModelY, float.Min(val, maxModelY)));

    public override void TouchDown(TouchEventData touchEventData) => finger.Begin(touchEventData);

    public override void TouchMove(TouchEventData touchEventData) => SetModelY(modelY + finger.Step(touchEventData).Y);
}
