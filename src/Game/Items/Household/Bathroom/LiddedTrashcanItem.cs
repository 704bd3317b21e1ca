using State = Brambletown.Game.OpenableItem.State;

namespace Brambletown.Game;

/// <summary>A bin that swallows only while a tap has opened its lid. It shows "Open" or "Close", and takes that one's shape.</summary>
[Saves(AttributeName.STATE), Needs("Model/Open", "Model/Close", "Model/DestroyPoint")]
public abstract class LiddedTrashcanItem : TrashcanItem
{
    public State state { get => (State)archiveData.state; private set => archiveData.state = (int)value; }

    protected bool IsOpen => state == State.Open;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        SetState((State)CheckedIndex(data.state, count: 2));
    }

    public override bool CanDestroyItem(BaseItem item, int collType) => IsOpen && base.CanDestroyItem(item, collType);

    public void SetState(State val)
    {
        state = val;
        FeelLike(ShowEither(IsOpen, Child("Open"), Child("Close")));
    }

    protected void ToggleLid() => SetState(IsOpen ? State.Close : State.Open);
}
