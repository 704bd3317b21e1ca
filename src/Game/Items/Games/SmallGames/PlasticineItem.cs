/*
 * Shows one of three models and swaps two of them on a tap. CheckState picks again after loading,
 * a tap or a change of parent, as the parent decides whether the lump is shown.
 */
namespace Brambletown.Game;

/// <summary>Modelling clay: a tap kneads it from one shape into the other. In its own tub it is a plain lump.</summary>
[ScriptType(ItemScriptTypeConst.PLASTICINE), Saves(AttributeName.STATE), Needs("Model/PlaceState", "Model/State1", "Model/State2")]
public class PlasticineItem : BaseItem
{
    public enum State { State1, State2 }

    public State state { get => (State)archiveData.state; private set => archiveData.state = (int)value; }

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        CheckState();
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        state = state == State.State1 ? State.State2 : State.State1;
        CheckState();
    }

    protected override void OnParentChange(bool updatePosition) => CheckState();

    void CheckState()
    {
        var isPlaced = parentItem?.itemData.canPlaceTypes is [var first, ..] && first == itemData.placeType;
        // The shape is settled first, since the second choice may hide it again; a tap in the tub
        // still changes the saved state.
        var shape = ShowEither(state == State.State1, Child("State1"), Child("State2"));
        FeelLike(ShowEither(isPlaced, Child("PlaceState"), shape));
    }
}
