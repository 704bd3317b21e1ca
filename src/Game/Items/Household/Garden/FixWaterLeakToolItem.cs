/*
 * Touching a leaking point makes it the target and starts the countdown and the sound. LateTick
 * wiggles the tool while it is dragged, and hides the leak when the countdown ends. Leaving the
 * leak, letting go or finishing the job clears the target through SetTargetPoint.
 */
namespace Brambletown.Game;

/// <summary>A spanner. Held to a leak it wiggles around "RotationPoint" and is heard, and after three seconds the leak is mended.</summary>
[Silent(Hook.DragSound), Needs("Model/RotationPoint")]
public class FixWaterLeakToolItem : BaseItem
{
    const float MendTime = 3, WiggleSpeed = 5, WiggleAngle = 20;

    WaterLeakPointItem? targetPoint;
    Node rotationPoint = null!;
    Countdown mending;
    float rotateTimer;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        rotationPoint = Child("RotationPoint");
    }

    public override void OnItemTriggerEnter(ColliderData collData)
    {
        base.OnItemTriggerEnter(collData);
        if (collData.item is WaterLeakPointItem point && point.IsLeak()) SetTargetPoint(point);
    }

    public override void OnItemTriggerExit(ColliderData collData)
    {
        base.OnItemTriggerExit(collData);
        // Leaving some other item doesn't interrupt the work.
        if (collData.item == targetPoint) SetTargetPoint(null);
    }

    public override void TouchUp(TouchEventData touchEventData)
    {
        base.TouchUp(touchEventData);
        // With the target gone, the tool has to enter a leak again before it can mend.
        SetTargetPoint(null);
        rotationPoint.SetLocalRotationZ(rotateTimer = 0);
    }

    public override void LateTick()
    {
        base.LateTick();
        if (!isDrag || targetPoint == null) return;
        rotateTimer += WiggleSpeed * Clock.FrameTime;
        // The sine takes radians: at 5 a second one full swing lasts about 1.26 seconds, between
        // -20 and 20 degrees.
        rotationPoint.SetLocalRotationZ(WiggleAngle * MathF.Sin(rotateTimer));
        if (!mending.Ends()) return;
        targetPoint.SetState(WaterLeakPointItem.State.Hide);
        SetTargetPoint(null);
    }

    void SetTargetPoint(WaterLeakPointItem? point)
    {
        targetPoint = point;
        // Each new target gets the full three seconds; time spent on an earlier one doesn't count.
        mending.Start(MendTime);
        Hum(itemData.dragSound, on: point != null);
    }
}
