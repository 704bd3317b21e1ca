namespace Brambletown.Game;

/// <summary>A torch: switched on, it shines ("DragModel") while it is carried. A flip-book there begins anew at each change.</summary>
[ScriptType(ItemScriptTypeConst.DRAG_AND_HOLD_SHOW)]
[Needs("Model/DragModel")]
public class DragAndHoldShowItem() : InUseItem("DragModel")
{
    public enum State { Close, Open }

    public State state => isOpen ? State.Open : State.Close;

    public override void CheckState()
    {
        base.CheckState();
        Second.GetComponent<FrameAnimation>()?.GotoFirstFrame();
    }
}
