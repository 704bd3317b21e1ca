namespace Brambletown.Game;

/// <summary>
/// The nozzle of a hose, whose model a finger moves about a little. While its valve is open it sprays (the row's drag effect and
/// drag sound), and puts out the fire that its "CheckArea" stays on.
/// </summary>
[Silent(Hook.DragEffect | Hook.DragSound), Needs("Model/CheckArea")]
public class FireEnginePipeItem : BaseItem
{
    const float AimTime = 2;

    static readonly Vector2 min = new(-2, 1.05f), max = new(2.4f, 2.7f);

    FireAim aim = null!;
    SlidingFinger finger;

    public bool isOpen { get; private set; }

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        aim = new(this, Child<BoxCollider>("CheckArea"), AimTime);
    }

    public override void TouchDown(TouchEventData touchEventData)
    {
        base.TouchDown(touchEventData);
        finger.Begin(touchEventData);
    }

    public override void TouchMove(TouchEventData touchEventData)
    {
        base.TouchMove(touchEventData);
        finger.Push(touchEventData, Child(""), min, max);
    }

    public override void LateTick()
    {
        base.LateTick();
        if (isOpen) CheckHitItem();
    }

    public void IsOpen(bool val)
    {
        isOpen = val;
        RunDragEffect(val);
        Hum(itemData.dragSound, val);
        if (!val) RemoveTarget();
    }

    public void CheckHitItem() => aim.Step();

    public void RemoveTarget() => aim.RemoveTarget();
}
