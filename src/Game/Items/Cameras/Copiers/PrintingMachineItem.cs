namespace Brambletown.Game;

/// <summary>
/// A press for pictures. A tap on its window chooses the next one. Started by a button that stands elsewhere, it prints onto the
/// garment on its hanger, or else onto all the boxes on it.
/// </summary>
[ScriptType(ItemScriptTypeConst.PRINTING_MACHINE), Saves(AttributeName.STATE), Silent(Hook.DragSound | Hook.DragEffect)]
[Needs("Model/Icon", "Model/Front/EffPoint")]
public class PrintingMachineItem : BaseItem, IRemoteTarget
{
    const float PrintTime = 1.3f;

    /// <summary>What may stand on it.</summary>
    static readonly string[] ids = ["printbox1"];

    string hangerId = "";
    Countdown run;

    /// <summary>Over the button that was pressed, there will be a puff.</summary>
    Vector3 puffPoint;

    /// <summary>The numbers of the first and the last picture.</summary>
    int minIdx, MaxIdx;

    /// <summary>The chosen picture.</summary>
    public int curSelIdx { get => archiveData.state; private set => archiveData.state = value; }

    public PrintMachineHangerItem? hangerItem => Partner<PrintMachineHangerItem>(hangerId);

    /// <summary>A garment wants to be printed: there is no room for boxes.</summary>
    bool HasGarment => hangerItem is { } hanger && !hanger.IsNull();

    /// <summary>One of the two things on it is its own hanger.</summary>
    public bool HasBoxes => childItems.Count > 1;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        (minIdx, MaxIdx, hangerId) = (Params.Int(0), Params.Int(1), Params.Text(2));
        OnTap("Icon", ChooseNext);
        Choose(curSelIdx);
    }

    void ChooseNext()
    {
        if (run.IsRunning) return;
        Choose(curSelIdx + 1);
        Sound(AudioConst.BTN_1);
    }

    /// <summary>After the last picture, and for a new machine, comes the first one.</summary>
    void Choose(int index)
    {
        curSelIdx = index >= minIdx && index <= MaxIdx ? index : minIdx;
        SetIcon();
    }

    void SetIcon() => Child<SpriteRenderer>("Icon").Sprite = Child<SpriteAssets>("Icon").GetSprite($"s95_print_icon_{curSelIdx}");

    public override bool CanPlaceItem(BaseItem? item) => !HasGarment && ids.Contains(item?.itemData.id);

    public RemoteAnswer OnRemote(RemoteCall call)
    {
        if (call.Signal != Remote.Press) return RemoteAnswer.Ignored;
        StartPrint(call.From);
        return RemoteAnswer.Done;
    }

    /// <summary>Begins a run, if there is anything to print on.</summary>
    public void StartPrint(BaseItem btnItem)
    {
        if (run.IsRunning) return;
        if (!HasBoxes && !HasGarment)
        {
            Sound(AudioConst.ERROR);
            return;
        }
        puffPoint = btnItem.GetPosition() + new Vector3(0.2f, 0, 0);
        run.Start(PrintTime);
        ShowRun(true);
        Sound(AudioConst.BTN_1);
    }

    public override void LateTick()
    {
        base.LateTick();
        if (!run.Ends()) return;
        ShowRun(false);
        Print();
        Effect(EffectConst.EXPLODE_1, puffPoint, seconds: 2, up: 1, nearer: 0.0005);
        Effect(EffectConst.BLINK_1, puffPoint, seconds: 3, up: 0.8f, nearer: 0.0005);
        Sound(AudioConst.EXPLODE);
    }

    void ShowRun(bool on)
    {
        LoopEffect(itemData.dragEfc, Child("Front/EffPoint"), on);
        Hum(itemData.dragSound, on);
        SetAllCollidersEnabled(!on);
    }

    void Print()
    {
        if (HasGarment) (hangerItem!.childItems[0] as ClothingItem)?.SetIcon(curSelIdx);
        else if (HasBoxes)
            foreach (var box in childItems) (box as PrintingBoxItem)?.SetIcon(curSelIdx);
    }
}
