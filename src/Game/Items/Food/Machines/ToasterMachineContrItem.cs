namespace Brambletown.Game;

/// <summary>
/// The panel of the toaster that its <c>scriptParams</c> names. A tap shows the next toast, a tap on the button has it made. The
/// button stays down until that toast is taken out, and while the toaster may make no more.
/// </summary>
[ScriptType(ItemScriptTypeConst.TOASTER_MACHINE_CONTR_I), Saves(AttributeName.STATE), Silent(Hook.PlayDragEffect)]
[Needs("Model/Btn/Up", "Model/Btn/Down", "Model/FoodSp")]
public class ToasterMachineContrItem : BaseItem
{
    /// <summary>The state is this, plus ten times the choice, plus 1 while it plays. Anything less is a new panel.</summary>
    const int StateBase = 100;

    Node btn = null!, imgs = null!;
    ToasterMachineItem? toasterMachineItem;

    public int curSelIdx => archiveData.state / 10 % 10;

    public bool isPlaying => archiveData.state % 10 == 1;

    ToasterMachineItem? Toaster => toasterMachineItem.IsAlive() && !toasterMachineItem.isDestroy ? toasterMachineItem : null;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        btn = Button("Btn");
        imgs = Child("FoodSp");
        if (data.state < StateBase) data.state = StateBase;
        Show(CheckedIndex(curSelIdx, CountLooks(imgs)), isPlaying);
    }

    public override void ResetState()
    {
        base.ResetState();
        Unhook();
        toasterMachineItem = Partner<ToasterMachineItem>(Params.Whole);
        if (toasterMachineItem != null) toasterMachineItem.AnimationCompleted += OnAnimationCompleted;
        else if (!Params.IsEmpty && !IsOnlyShown) Log.Error($"{Params.Whole} is null");
        // The toaster may have been reset first, and have made nothing: then no event is to come.
        Show(curSelIdx, isPlaying && Toaster is { IsFree: false });
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        var isAccepted = !isPlaying && (ButtonAt(touchEventData) == btn ? StartToaster() : ChooseNext());
        Sound(isAccepted ? AudioConst.BTN_1 : AudioConst.ERROR);
    }

    bool ChooseNext()
    {
        Show((curSelIdx + 1) % Math.Clamp(CountLooks(imgs), 1, 10), playing: false);
        return true;
    }

    /// <summary>Without a toaster the button only clicks.</summary>
    bool StartToaster()
    {
        if (Toaster is not { } toaster) return true;
        if (!toaster.IsFree || !toaster.CanCreateItem()) return false;
        Show(curSelIdx, playing: true);
        toaster.PlayAnim(curSelIdx);
        return true;
    }

    void OnAnimationCompleted() => Show(curSelIdx, playing: false);

    void Show(int choice, bool playing)
    {
        archiveData.state = StateBase + 10 * choice + (playing ? 1 : 0);
        ShowOnly(imgs, choice);
        btn.SetBtnState(playing || Toaster?.CanCreateItem() == false);
    }

    public override void OnScriptDestroy()
    {
        base.OnScriptDestroy();
        Unhook();
    }

    void Unhook() => toasterMachineItem?.AnimationCompleted -= OnAnimationCompleted;
}
