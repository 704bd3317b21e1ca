using System.Globalization;

namespace Brambletown.Game;

/// <summary>
/// A lift or an underground car: a floor button takes all that is in it to another place. <c>scriptParams</c> is the place in
/// which it stands; the keys are "t1" (the kind, by its number), "f3" (the container's map id), "f1" and "f2" (the x of the right
/// sliding door, closed and open) and "b1" (the id of a second panel, which only lights up along).
/// </summary>
[ScriptType(ItemScriptTypeConst.ELEVATOR), Saves(AttributeName.STATE, AlwaysState = true), Silent(Hook.PlayClickSound)]
public partial class ElevatorItem : TransferItem
{
    public enum ElevatorType
    {
        /// <summary>"Front/LeftDoor" and "Front/RightDoor" slide shut, and the place changes.</summary>
        A,

        /// <summary>The same with a dial, "Front/Pole".</summary>
        B,

        /// <summary>The door is a flip-book, "Front/Door", from closed to open.</summary>
        C,

        /// <summary>An underground car with such a door. The whole model drives off to the right.</summary>
        D,

        /// <summary>Behind such a door "Body" and "Platform" leave upward or downward.</summary>
        E,

        /// <summary>The same behind sliding doors.</summary>
        F,

        /// <summary>The same without doors and buttons: it leaves as soon as it gets a rider.</summary>
        G,
    }

    /// <summary>The children of "Front/Btns", each named by the place that it leads to, with the looks "Normal" and "Selected".</summary>
    Node[] btns = [], otherBtns = [];
    Node? selectBtn;

    Node? pole;
    Countdown poleAnim;
    float curPoleAngle, targetPoleAngle;

    public ElevatorType elevatorType { get; private set; }

    public int curSceneId { get; private set; }

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        curSceneId = Params.Int(or: 0);
        containerLayer = Params.Key("f3").Int(or: 0);
        elevatorType = Params.Key("t1").Choice<ElevatorType>(or: ElevatorType.A);
        InitDoors();
        InitCab();
        if (elevatorType == ElevatorType.G) return;
        btns = frontMask?.Find("Btns")?.GetChildren() ?? [];
        foreach (var btn in btns) Button(btn);
        if (elevatorType == ElevatorType.B) pole = frontMask?.Find("Pole");
    }

    public override void ResetState()
    {
        base.ResetState();
        if (elevatorType == ElevatorType.G || IsOnlyShown) return;
        ShowDoors();
        SwitchCab();
        if (Params.Key("b1").Whole is not "" and var otherBtnsId)
            otherBtns = Partner<BaseItem>(otherBtnsId)?.model?.Find("Btns")?.GetChildren() ?? [];
        SetSelectBtn(curSceneId, updateAngle: true);
    }

    /// <summary>What is wider than the door reaches behind the floor buttons.</summary>
    protected override bool CoversChildren(Vector2 point) => ButtonAt(point) != null;

    /// <summary>It is a fixture, and takes none of the base's steps.</summary>
    public override void LateTick()
    {
        if (poleAnim.IsRunning) TurnPole();
        if (anim != Anim.Static) StepAnim();
    }

    public override void TouchUpOnSameItem(TouchEventData touchEventData)
    {
        base.TouchUpOnSameItem(touchEventData);
        if (anim != Anim.Static || IsDoorPlaying || ButtonAt(touchEventData) is not { } btn || !btns.Contains(btn)) return;
        var floor = FloorOf(btn);
        if (floor == curSceneId || !LeaveFor(floor)) return;
        Sound(AudioConst.BTN_1);
        SetSelectBtn(floor, updateAngle: false);
        Depart();
        if (elevatorType != ElevatorType.B) return;
        curPoleAngle = pole?.LocalRotation ?? 0;
        targetPoleAngle = AngleOf(selectBtn) ?? curPoleAngle;
        poleAnim.Start(1);
    }

    /// <summary>Lights the button of that place on both panels.</summary>
    /// <param name="id">The place.</param>
    /// <param name="updateAngle">The dial jumps there, too.</param>
    public void SetSelectBtn(int id, bool updateAngle)
    {
        foreach (var btn in btns.Concat(otherBtns))
        {
            btn.Find("Normal").SetObjectActive(FloorOf(btn) != id);
            btn.Find("Selected").SetObjectActive(FloorOf(btn) == id);
        }
        selectBtn = Array.Find(btns, btn => FloorOf(btn) == id);
        if (updateAngle && AngleOf(selectBtn) is { } angle) pole.SetLocalRotationZ(angle);
    }

    void TurnPole()
    {
        if (poleAnim.Ends()) Sound(AudioConst.ELEVATOR_DING);
        pole.SetLocalRotationZ(curPoleAngle + poleAnim.Progress * Angles.Between(curPoleAngle, targetPoleAngle));
    }

    int FloorOf(Node btn)
    {
        if (!int.TryParse(btn.Name, CultureInfo.InvariantCulture, out var id)) LogBadData($"the button \"{btn.Name}\" should be named by a place's number");
        return id;
    }

    /// <summary>Where the dial points for that button: the name of the first child of its "Num".</summary>
    static float? AngleOf(Node? btn) =>
        btn?.Find("Num")?.GetChildren() is [var first, ..] && float.TryParse(first.Name, CultureInfo.InvariantCulture, out var angle) ? angle : null;
}
