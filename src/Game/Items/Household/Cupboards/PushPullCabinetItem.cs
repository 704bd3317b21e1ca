namespace Brambletown.Game;

/// <summary>A freezer whose two panes slide sideways, one before the other.</summary>
[ScriptType(ItemScriptTypeConst.PUSH_PULL_CABINET), Needs("Model/Front/LeftDoor", "Model/Front/RightDoor")]
[ReadsBack(AttributeName.INT_PARAM_1, AttributeName.INT_PARAM_2)]
public class PushPullCabinetItem : TrackCabinetItem
{
    public enum State { Left, Right }

    public State leftDoorState => (State)EndOf(0);

    public State rightDoorState => (State)EndOf(1);

    protected override (string, string) EndNames => ("Left", "Right");

    protected override bool IsVertical => false;
}
