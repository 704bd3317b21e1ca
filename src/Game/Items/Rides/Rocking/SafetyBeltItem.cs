namespace Brambletown.Game;

/// <summary>A harness that a finger slides along its rail. Only grown-ups may hang in it. The rail is drawn beside the model.</summary>
[ScriptType(ItemScriptTypeConst.SAFETY_BELT), Saves(AttributeName.STATE, AttributeName.FLOAT_PARAM_1), Needs("Model/Platform/Point")]
public class SafetyBeltItem : BaseItem
{
    const float Reach = 2, MostBelowPoint = 0.5f;

    SlidingFinger finger;

    /// <summary>Until it has been touched it stays where it is drawn.</summary>
    bool isInited { get => archiveData.state == 1; set => archiveData.state = value ? 1 : 0; }

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        if (isInited) SlideTo(data.floatParam1);
        else data.floatParam1 = Child("").LocalPosition.X;
    }

    public override bool CanPlaceOnPoint(BaseItem item) =>
        item.IsScriptType(ItemScriptTypeConst.CHARACTER) && item.IsAdult() && item.GetPosition().Y > GetPlacePoint().Position.Y - MostBelowPoint;

    public override void TouchDown(TouchEventData touchEventData)
    {
        base.TouchDown(touchEventData);
        isInited = true;
        finger.Begin(touchEventData);
    }

    public override void TouchMove(TouchEventData touchEventData)
    {
        base.TouchMove(touchEventData);
        SlideTo(archiveData.floatParam1 + finger.Step(touchEventData).X);
    }

    void SlideTo(float x) => model.SetLocalX(archiveData.floatParam1 = Math.Clamp(x, -Reach, Reach));
}
