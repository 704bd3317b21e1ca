namespace Brambletown.Game;

/// <summary>A towel that lies folded ("A"), but hangs ("B") on what takes one of the place types in its <c>scriptParams</c>.</summary>
[ScriptType(ItemScriptTypeConst.PLACE_DIF_SHAPE)]
[Needs("Model/A", "Model/B")]
public class PlaceDifShapeItem : BaseItem
{
    public enum State { A, B }

    PlacedShape shape = null!;

    public State state { get; private set; }

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        shape = new(this, Child("A"), Child("B"), Params);
        CheckState();
    }

    public override void ResetState()
    {
        base.ResetState();
        CheckState();
    }

    public override void OnAttachItemComplete(bool updatePosition)
    {
        base.OnAttachItemComplete(updatePosition);
        CheckState();
        if (updatePosition) shape.HangAgain();
    }

    public override void OnReleaseAttachItem(BaseItem oldParent)
    {
        base.OnReleaseAttachItem(oldParent);
        CheckState();
    }

    public void CheckState() => SetState(shape.IsDue ? State.B : State.A);

    public void SetState(State val) => shape.Show((state = val) == State.B);
}
