namespace Brambletown.Game;

/// <summary>A hand tool whose "Tool" wags to and fro while it is dragged.</summary>
[Needs("Model/Tool")]
public class CarToolItem : BaseItem
{
    /// <summary>How fast the zigzag runs between -1 and 1, and the degrees at either end.</summary>
    const float Speed = 4, WidestAngle = 15;

    Node tool = null!;
    float counter;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        tool = Child("Tool");
    }

    public override void TouchDown(TouchEventData touchEventData)
    {
        base.TouchDown(touchEventData);
        counter = 0;
    }

    public override void LateTick()
    {
        base.LateTick();
        if (!isDrag) return;
        counter += Speed * Clock.FrameTime;
        tool.SetLocalRotationZ(MathUtil.GetCurveValue(counter) * WidestAngle);
    }

    public override void TouchUp(TouchEventData touchEventData)
    {
        base.TouchUp(touchEventData);
        tool.SetLocalRotationZ(0);
    }
}
