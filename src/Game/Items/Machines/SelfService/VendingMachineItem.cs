namespace Brambletown.Game;

/// <summary>
/// A vending machine. Its knob turns at each tap, and one of its boxes sells something three seconds later, by chance one that
/// has something left.
/// </summary>
[ScriptType(ItemScriptTypeConst.VENDING_MACHINE), Needs("Model/Front/Btn", "Model/CreatePoint")]
public class VendingMachineItem : BaseItem
{
    const float PressTime = 0.5f, PressAngle = -30;

    Node btn = null!;
    Countdown press;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        btn = Child("Front/Btn");
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        if (!CanCreate()) return;
        PlayBtnAnim();
        Sound(AudioConst.BTN_1);
        VendingMachineBoxItem[] boxes = [.. childItems.OfType<VendingMachineBoxItem>().Where(box => box.CanCreate())];
        if (boxes.Length > 0) Chance.Pick(boxes).Create();
    }

    /// <summary>There and back. A tap on a box turns the knob, too.</summary>
    public void PlayBtnAnim()
    {
        if (CanCreate()) press.Start(PressTime);
    }

    /// <summary>The knob is at rest.</summary>
    public bool CanCreate() => !press.IsRunning;

    public override void LateTick()
    {
        base.LateTick();
        if (!press.IsRunning) return;
        press.Ends();
        btn.SetLocalRotationZ(PressAngle * (1 - MathF.Abs(2 * press.Progress - 1)));
    }

    /// <summary>Where the boxes' products come out.</summary>
    public Vector3 GetCreatePosition()
    {
        if (model?.Find("CreatePoint") is { } outlet) return outlet.Position;
        LogBadData("it has no CreatePoint", text: "未配置创建点");
        return GetPosition();
    }

    public void HandOut(BaseItem product)
    {
        product.DropDown(DropPoint);
        product.depthSystem.SortBaseNode();
    }
}
