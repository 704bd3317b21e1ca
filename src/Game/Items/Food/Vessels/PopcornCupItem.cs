namespace Brambletown.Game;

/// <summary>A cup that gets its "Popcorn" from a popcorn machine that it is dragged to, and is eaten empty at a mouth.</summary>
[ScriptType(ItemScriptTypeConst.POPCORN_CUP), Saves(AttributeName.STATE), Needs("Model/Popcorn")]
public class PopcornCupItem : FeedingItem
{
    public enum State { Empty, Full }

    Node popcorn = null!;

    public State state => (State)archiveData.state;

    protected override bool HasFood => state == State.Full;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        popcorn = Child("Popcorn");
        SetState((State)CheckedIndex(data.state, 2));
    }

    public void SetState(State val)
    {
        archiveData.state = (int)val;
        popcorn.Active = HasFood;
    }

    public void SetStateEmpty() => SetState(State.Empty);

    public override void OnItemTriggerEnter(ColliderData collData)
    {
        if (!HasFood && collData.item is PopcornMachineItem machine && machine.GetPopcorn(this)) SetState(State.Full);
    }

    protected override void OnBite() => SetStateEmpty();
}
