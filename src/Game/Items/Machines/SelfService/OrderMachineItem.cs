namespace Brambletown.Game;

/// <summary>
/// The screen at which dishes are ordered. A finger pushes its menu up and down, and a tap marks an entry; then the card terminal
/// appears, the item "s102ordermachine1a". The list moves between two heights of the place, so the kiosk's own height is fixed.
/// </summary>
[ScriptType(ItemScriptTypeConst.ORDER_MACHINE), Needs("Model/bgMask/Mask")]
public class OrderMachineItem : BaseItem
{
    const string TerminalId = "s102ordermachine1a";
    const float minPos = 3.87f, maxPos = 6.65f;

    Node mask = null!;
    ClipArea? window;
    OrderMachineEDCItem? machineA;
    SlidingFinger finger;
    bool isTouchRocker;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        mask = Child("bgMask/Mask");
        window = Child("bgMask").GetComponent<ClipArea>();
        ResetSelImg();
    }

    public override void ResetState()
    {
        base.ResetState();
        machineA = Partner<OrderMachineEDCItem>(TerminalId);
        if (machineA == null) return;
        machineA.orderMachineItem = this;
        machineA.SetVisible(false);
    }

    public override void TouchDown(TouchEventData touchEventData)
    {
        base.TouchDown(touchEventData);
        if (EntryAt(touchEventData) == null) return;
        isTouchRocker = true;
        finger.Begin(touchEventData);
    }

    public override void TouchMove(TouchEventData touchEventData)
    {
        base.TouchMove(touchEventData);
        if (isTouchRocker && touchEventData.hasTravelled)
            mask.SetY(Math.Clamp(mask.Position.Y + finger.Step(touchEventData).Y, minPos, maxPos));
    }

    public override void TouchUp(TouchEventData touchEventData)
    {
        base.TouchUp(touchEventData);
        isTouchRocker = false;
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        if (EntryAt(touchEventData) is not { } entry)
        {
            base.QuicklyTouch(touchEventData);
            return;
        }
        foreach (var other in mask.Children) other.Find("SelImg").SetObjectActive(other == entry);
        machineA?.SetVisible(true);
        Sound(AudioConst.BTN_1);
    }

    /// <summary>No entry is chosen any more.</summary>
    public void ResetSelImg()
    {
        foreach (var entry in mask.Children) Button(entry).Find("SelImg").SetObjectActive(false);
    }

    /// <summary>Only what is seen in the window can be touched.</summary>
    Node? EntryAt(TouchEventData? touch)
    {
        if (touch == null || window?.Area is { } area && !area.Through(window.Node.ToWorld).Contains(touch.AimPos)) return null;
        return ButtonAt(touch) is { } hit && hit.Parent == mask ? hit : null;
    }
}
