/*
 * The state lives only in the saved archive data: SetState writes it there and shows the matching
 * child, and a touch flips it and then tells the vault.
 */
using State = Brambletown.Game.OpenableItem.State;

namespace Brambletown.Game;

/// <summary>A switch of a <see cref="TreasureCItem"/>: a tap changes between its looks "Open" and "Close".</summary>
[ScriptType(ItemScriptTypeConst.TREASURE_C_KEY), Saves(AttributeName.STATE), Needs("Model/Open", "Model/Close")]
public class TreasureCKeyItem : BaseItem
{
    TreasureCItem? treasure;

    public State state => (State)archiveData.state;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        // The loaded number also goes through SetState, so the visible child matches it from the
        // start.
        SetState((State)CheckedIndex(data.state, count: 2));
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        SetState(state == State.Open ? State.Close : State.Open);
        // Told only after the flip, so the vault can read the new state; until SetTreasure has
        // run, a touch changes just this switch.
        if (treasure.IsAlive()) treasure.UpdateState();
        Sound(AudioConst.BTN_1);
    }

    public void SetState(State val)
    {
        archiveData.state = (int)val;
        ShowEither(val == State.Open, Child("Open"), Child("Close"));
    }

    public void SetTreasure(TreasureCItem vault) => treasure = vault;
}
