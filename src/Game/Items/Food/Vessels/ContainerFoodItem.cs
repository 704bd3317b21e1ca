namespace Brambletown.Game;

/// <summary>A bowl whose "Food" is eaten in one go. It is full again when the place is entered.</summary>
[ScriptType(ItemScriptTypeConst.CONTAINER_FOOD), Needs("Model/Food")]
public class ContainerFoodItem : FeedingItem
{
    public enum State { Full, Empty }

    Node food = null!;

    public State state { get; private set; }

    protected override bool HasFood => state == State.Full;

    protected override bool ClosesMouth => false;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        food = Child("Food");
    }

    public void SetState(State val) => food.Active = (state = val) == State.Full;

    protected override void OnBite() => SetState(State.Empty);
}
