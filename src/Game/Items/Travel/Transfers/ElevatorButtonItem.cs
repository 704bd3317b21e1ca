namespace Brambletown.Game;

/// <summary>
/// The call button, which opens and closes the place's lift. The last of its model's boxes is felt while the doors are shut, and
/// may cover them; the one or two before it while they are open. With <c>scriptParams</c> "1" it only looks like a button.
/// </summary>
[ScriptType(ItemScriptTypeConst.ELEVATOR_BUTTON), Needs("Model/Down")]
public class ElevatorButtonItem : BaseItem
{
    public enum ElevatorType { Elevator, ElevatorB }

    public enum State { Open, Close }

    ElevatorType elevatorType;
    ElevatorItem? elevator;
    BoxCollider[] openColls = [];
    BoxCollider? closeColl;

    public State state { get; private set; }

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        elevatorType = Params.Whole == "1" ? ElevatorType.ElevatorB : ElevatorType.Elevator;
        if (modelColls.Length is >= 2 and <= 4) (openColls, closeColl) = (modelColls[(modelColls.Length == 4 ? 1 : 0)..^1], modelColls[^1]);
        else LogBadData("the model should have two to four rects as guides");
        SetState(State.Open);
    }

    /// <summary>It looks pressed only until it has found its lift.</summary>
    public override void TouchDown(TouchEventData touchEventData)
    {
        base.TouchDown(touchEventData);
        if (elevator == null) Child("Down").Active = true;
    }

    public override void TouchUp(TouchEventData touchEventData)
    {
        base.TouchUp(touchEventData);
        Child("Down").Active = false;
    }

    public override void TouchUpOnSameItem(TouchEventData touchEventData)
    {
        base.TouchUpOnSameItem(touchEventData);
        if (elevatorType != ElevatorType.Elevator) return;
        elevator ??= Scene.Instance.GetItemByScriptType(ItemScriptTypeConst.ELEVATOR) as ElevatorItem;
        elevator?.OCDoor(needAudio: true);
    }

    public void SetState(State val)
    {
        state = val;
        foreach (var box in openColls) box.Enabled = val == State.Open;
        closeColl?.Enabled = val == State.Close;
    }
}
