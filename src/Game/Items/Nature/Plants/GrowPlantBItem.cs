/*
 * Holds its growth as one saved number, which Init restores and GrowUp moves on through the same
 * SetState, so a loaded plant looks like one that has just grown.
 */
namespace Brambletown.Game;

/// <summary>A plant that grows once, wherever it stands: from "State1" to "State2", whose "Platform" takes things.</summary>
[Saves(AttributeName.STATE), Needs("Model/State1", "Model/State2")]
public class GrowPlantBItem : BaseItem, IGrowingPlant
{
    public enum State { State1, State2 }

    public State state => (State)archiveData.state;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        FeelLike(Child("State1"));
        SetState((State)CheckedIndex(data.state, count: 2));
    }

    public void SetState(State val)
    {
        archiveData.state = (int)val;
        ShowEither(val == State.State1, Child("State1"), Child("State2"));
        model?.Find("Platform").SetObjectActive(val == State.State2);
    }

    public bool CanGrowUp() => state == State.State1;

    public BaseItem? GrowUp()
    {
        // There is no way back from State2, so a second call changes nothing and returns null.
        if (!CanGrowUp()) return null;
        SetState(State.State2);
        ShowChange(smokeHeight: 0.6f, gap: 1);
        // The plant stays the same item, whereas GrowPlantItem is replaced by another.
        return this;
    }
}
