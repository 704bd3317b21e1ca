namespace Brambletown.Game;

/// <summary>
/// A belt with three buttons, and a pill above each. A press makes such a pill, and for four seconds the belt takes all that lies on
/// it to the right. When <c>createAmount</c> pills of a kind are on it, there is none above the button until one of them is gone.
/// </summary>
/// <remarks>The pictures of the pills are the first children of "1" to "3". They bear the pills' ids, which stand in <c>createIds</c>, too.</remarks>
[Needs("Model/Btn1", "Model/Btn2", "Model/Btn3", "Model/1", "Model/2", "Model/3", "Model/Back/Conveyor", "Model/CreatePoint")]
public class MedicineConveyorItem : BaseItem
{
    const int Kinds = 3;
    const float RunTime = 4;

    /// <summary>Where pills pile up, seen from the platform.</summary>
    const float MaxX = 3.27f;

    readonly Node?[] pills = new Node?[Kinds];
    Node createPoint = null!;
    SlatBelt conveyor = null!;
    Countdown run;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        (createPoint, conveyor) = (Child("CreatePoint"), new(Child("Back/Conveyor"), MaxX));
        for (var kind = 0; kind < Kinds; kind++)
        {
            var (button, icon) = ($"Btn{kind + 1}", Child($"{kind + 1}"));
            pills[kind] = icon.ChildCount > 0 ? icon.Children[0] : null;
            if (pills[kind] == null) LogBadData($"\"{icon.Name}\" has no pill");
            var pill = pills[kind];
            ShowsPress(button);
            OnPress(button, () => CreatePill(pill));
        }
    }

    public override void ResetState()
    {
        base.ResetState();
        UpdatePillState();
    }

    public override void LateTick()
    {
        base.LateTick();
        if (!run.IsRunning) return;
        var before = run.Progress;
        run.Ends();
        conveyor.Carry((run.Progress - before) * conveyor.Length, childItems);
    }

    /// <summary>How many things with that id lie on the belt. One that is just being removed still does, but counts no more.</summary>
    public int GetCreateNum(string id)
    {
        var count = 0;
        foreach (var item in childItems)
            if (item.itemData.id == id && !item.isDestroy) count++;
        return count;
    }

    protected override void OnProductsChange() => UpdatePillState();

    void UpdatePillState()
    {
        foreach (var pill in pills) pill.SetObjectActive(pill != null && HasRoomFor(pill));
    }

    bool HasRoomFor(Node pill) => GetCreateNum(pill.Name) < itemData.createAmount;

    void CreatePill(Node? kind)
    {
        if (run.IsRunning)
        {
            Sound(AudioConst.ERROR);
            return;
        }
        Sound(AudioConst.BTN_1);
        if (kind is not { Active: true } || !HasRoomFor(kind))
        {
            Sound(AudioConst.ERROR);
            return;
        }
        var at = createPoint.Position;
        if (Scene.Instance.CreateItem(kind.Name, at.X, at.Y) is not { } pill) return;
        pill.PlayDragRotateAnim(isBack: true);
        AttachItem(pill, DepthType.Back, AttachType.Place, updatePosition: false, attachTypeIndex: -1);
        AddCreateItem(pill);
        depthSystem.SortBaseNode();
        run.Start(RunTime);
    }
}
