namespace Brambletown.Game;

/// <summary>
/// One product of a vending machine, behind its glass. Chosen by the machine or tapped, it rattles, and after three seconds one
/// comes out below. Sold out, it can't be seen until one of its products has been eaten or thrown away.
/// </summary>
[ScriptType(ItemScriptTypeConst.VENDING_MACHINE_BOX), Silent(Hook.DragSound)]
public class VendingMachineBoxItem : BaseItem
{
    const float WaitTime = 3;

    Countdown wait;

    VendingMachineItem? Machine => parentItem as VendingMachineItem;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        UpdateState();
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        if (!CanCreate()) return;
        Sound(AudioConst.BTN_1);
        Create();
        Machine?.PlayBtnAnim();
    }

    public bool CanCreate() => !wait.IsRunning && CanMake;

    public void Create()
    {
        if (!CanCreate()) return;
        wait.Start(WaitTime);
        PlayVendingMachineSound();
    }

    public override void LateTick()
    {
        base.LateTick();
        if (wait.Ends()) CreateItem();
    }

    public BaseItem? CreateItem()
    {
        if (!CanMake || Machine is not { } machine) return null;
        var product = Make(machine.GetCreatePosition().XY, itemData.createIds![0]);
        if (product != null) machine.HandOut(product);
        return product;
    }

    protected override void OnProductsChange() => UpdateState();

    public void UpdateState() => SetModelVisible(IsBelowLimit);

    public void PlayVendingMachineSound() => PlayAudio(itemData.dragSound, isLoop: false, or: AudioConst.VENDING_MACHINE_1);
}
