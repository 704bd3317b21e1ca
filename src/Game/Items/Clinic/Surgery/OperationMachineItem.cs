namespace Brambletown.Game;

/// <summary>A machine on the ceiling: a finger pushes its arm aside and its head up and down, and both stay there.</summary>
[Saves(AttributeName.STATE, AttributeName.MODEL_X, AttributeName.MODEL_Y), Needs("Model/Mask", "Model/Pole1/Pole2/Machine")]
public class OperationMachineItem : BaseItem
{
    const float LeastX = 0, MostX = 1, LeastY = -2.4f, MostY = -0.67f;

    Node arm = null!, head = null!;
    SlidingFinger finger;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        (arm, head) = (Child("Pole1"), Child("Pole1/Pole2/Machine"));
        foreach (var part in new[] { Child("Mask"), Child("Pole1/Pole2"), head }) part.SetLocalZ(-ZAxisConst.ITEM_INSIDE_GAP);
        // A new one is as it was drawn.
        if (data.state == 0) (data.state, data.modelX, data.modelY) = (1, arm.LocalPosition.X, head.LocalPosition.Y);
        Push(default);
    }

    public override void TouchDown(TouchEventData touchEventData)
    {
        base.TouchDown(touchEventData);
        finger.Begin(touchEventData);
    }

    public override void TouchMove(TouchEventData touchEventData)
    {
        base.TouchMove(touchEventData);
        Push(finger.Step(touchEventData));
    }

    void Push(Vector2 way)
    {
        arm.SetLocalX(archiveData.modelX = Math.Clamp(archiveData.modelX + way.X, LeastX, MostX));
        head.SetLocalY(archiveData.modelY = Math.Clamp(archiveData.modelY + way.Y, LeastY, MostY));
    }
}
