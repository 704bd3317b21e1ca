namespace Brambletown.Game;

/// <summary>
/// A chair lift that levers start and stop; all of them show how it is. While it runs it hums, and the wheels that are attached to
/// it turn.
/// </summary>
[Saves(AttributeName.STATE, AlwaysState = true)]
public abstract class CableLoopItem<TChair>(CableTrack track) : CablewayItem<TChair>(track), IRemoteTarget where TChair : CableChairItem
{
    readonly List<ControlItemStateBItem> btns = [];

    public bool IsStart
    {
        get => archiveData.state == 1;
        set
        {
            archiveData.state = value ? 1 : 0;
            Hum(AudioConst.GAME_MACHINE_5_1, on: value);
        }
    }

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        IsStart = data.state == 1;
    }

    public override void LateTick()
    {
        base.LateTick();
        if (!IsStart) return;
        MoveChairs();
        foreach (var child in childItems) (child as CableWheelItem)?.UpdateWheelRotation();
    }

    public void ChangeState()
    {
        IsStart = !IsStart;
        foreach (var btn in btns)
            if (btn.IsAlive()) btn.SetState(IsStart ? ControlItemStateBItem.State.State1 : ControlItemStateBItem.State.State2);
        foreach (var chair in chairs) chair.PlayShakeAnim(1);
    }

    public void AddButton(ControlItemStateBItem btn) => btns.Add(btn);

    public RemoteAnswer OnRemote(RemoteCall call)
    {
        if (call.Signal == Remote.Switch) ChangeState();
        else if (call is { Signal: Remote.Link, From: ControlItemStateBItem btn }) AddButton(btn);
        else return RemoteAnswer.Ignored;
        return IsStart ? RemoteAnswer.Off : RemoteAnswer.On;
    }
}

/// <summary>The long chair lift, from the valley up the mountain.</summary>
[ScriptType(ItemScriptTypeConst.CABLE_CAR_B)]
public class CableCarBItem() : CableLoopItem<CableCarBChairItem>(CableTrack.LongLoop);

/// <summary>The short chair lift, whose cables sag between two wheels.</summary>
[ScriptType(ItemScriptTypeConst.CABLE_CAR_C)]
public class CableCarCItem() : CableLoopItem<CableCarCChairItem>(CableTrack.SaggingLoop);
