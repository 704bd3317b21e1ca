namespace Brambletown.Game;

/// <summary>A showcase whose two panes slide up and down, like those of a sash window.</summary>
[ScriptType(ItemScriptTypeConst.PUSH_PULL_UP_AND_DOWN_CABINET), Needs("Model/Front/UpDoor", "Model/Front/DownDoor")]
[ReadsBack(AttributeName.INT_PARAM_1, AttributeName.INT_PARAM_2)]
public class PushPullUpAndDownCabinetItem : TrackCabinetItem
{
    public enum State { Up, Down }

    public State upDoorState => (State)EndOf(0);

    public State downDoorState => (State)EndOf(1);

    protected override (string, string) EndNames => ("Up", "Down");

    protected override bool IsVertical => true;
}
