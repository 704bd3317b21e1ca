/*
 * Acts as the hub of the course. ResetState looks up the partners by id, SetState stores the new
 * state and passes it on to them, and UpdateScore takes points from the score buttons and sends
 * the total to the boards. Until ResetState has filled the lists, a change of state reaches no
 * partner.
 */
namespace Brambletown.Game;

/// <summary>
/// The start button of the obstacle course. A tap starts or stops all obstacles and boards, which it knows by their ids; its
/// star is lit while they run. It keeps the total of the score buttons, which isn't saved.
/// </summary>
[ScriptType(ItemScriptTypeConst.CHANGE_STATE_BTN), Saves(AttributeName.STATE), Needs("Model/BtnStar")]
public class ChangeStateBtnItem : BaseItem
{
    const int HighestScore = 999;

    static readonly string[]
        scroreBoardIds = ["s83scoreboard1", "s83scoreboard2", "s83scoreboard3", "s83scoreboard4", "s83scoreboard5"],
        addSocreBtnIds = ["s83mask16", "s83mask16a", "s83mask17", "s83mask18", "s83mask19", "s83mask20", "s83scorebtn1", "s83scorebtn2"],
        machineAIds = ["s83mask21", "s83mask22", "s83mask23"],
        otherMachineIds =
        [
            "s83passgamemachineb1a", "s83passgamemachinec1", "s83mask11", "s83passgamemachinee1",
            "s83passgamemachinef1a", "s83passgamemachinef1b", "s83passgamemachinef1c",
        ];

    List<ScoreBoardItem> scoreBoardItems = [];
    List<AddScoreBtnItem> addScoreBtnItems = [];
    List<PassGameMachineAItem> machineAs = [];
    List<CourseMachineItem> otherMachines = [];
    Node btnStar = null!;

    public StateEnum state { get => (StateEnum)archiveData.state; private set => archiveData.state = (int)value; }

    public int curTotalSorce { get; private set; }

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        btnStar = Child("BtnStar");
        state = (StateEnum)CheckedIndex(data.state, 2);
        UpdateBtn();
    }

    public override void ResetState()
    {
        base.ResetState();
        // The lists have to be filled before the saved state is handed out. The flag isInit lets
        // the pendulums tell this from a tap.
        InitData();
        UpdateState(isInit: true);
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        SetState(state == StateEnum.Open ? StateEnum.Close : StateEnum.Open);
        // SetState has already switched the state, so this sound belongs to the tap that starts
        // the course, not to the one that stops it.
        if (state == StateEnum.Open) Sound(AudioConst.GAME_START_1);
        Sound(AudioConst.BTN_1);
    }

    /// <summary>Every start begins a new game.</summary>
    public void SetState(StateEnum stateEnum)
    {
        state = stateEnum;
        // Cleared before the partners hear of the start. A stop leaves the total as it is, until
        // the next start.
        if (state == StateEnum.Open) curTotalSorce = 0;
        UpdateState(isInit: false);
        UpdateBtn();
    }

    /// <summary>Adds points, while the course runs.</summary>
    public void UpdateScore(int val)
    {
        // Points that come in while the course stands are dropped, whatever the caller has checked
        // itself.
        if (state != StateEnum.Open) return;
        // The boards get the capped total: 20 points on top of 990 make 999.
        curTotalSorce = Math.Min(curTotalSorce + val, HighestScore);
        foreach (var board in scoreBoardItems) board.UpdateScore(curTotalSorce);
    }

    void InitData()
    {
        scoreBoardItems = Partners<ScoreBoardItem>(scroreBoardIds);
        addScoreBtnItems = Partners<AddScoreBtnItem>(addSocreBtnIds);
        machineAs = Partners<PassGameMachineAItem>(machineAIds);
        otherMachines = Partners<CourseMachineItem>(otherMachineIds);
        // The score buttons report through this reference, and skip the report while it is null.
        foreach (var button in addScoreBtnItems) button.manageItem = this;
    }

    void UpdateState(bool isInit)
    {
        foreach (var board in scoreBoardItems) board.UpdateState(state);
        foreach (var button in addScoreBtnItems) button.SetGameState(state);
        foreach (var pendulum in machineAs) pendulum.UpdateState(state, isInit);
        foreach (var machine in otherMachines) machine.UpdateState(state);
    }

    void UpdateBtn() => btnStar.Active = state == StateEnum.Open;
}
