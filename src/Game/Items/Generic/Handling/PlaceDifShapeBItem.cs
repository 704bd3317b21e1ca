namespace Brambletown.Game;

/// <summary>A card for readers that stands upright ("B") in its holder. <c>scriptParams</c> is "kind of card|place types".</summary>
[ScriptType(ItemScriptTypeConst.PLACE_DIF_SHAPE_B)]
[Needs("Model/A", "Model/B")]
public class PlaceDifShapeBItem : DragClrOtherItem
{
    public enum State { A, B }

    PlacedShape shape = null!;

    public State state { get; private set; }

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        shape = new(this, Child("A"), Child("B"), Params.Split('|').Piece(1));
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
