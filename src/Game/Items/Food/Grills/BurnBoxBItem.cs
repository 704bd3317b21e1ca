/*
 * Two things are told apart: the saved state is whether the fire is lit, and burnState whether the
 * grate is loaded. A tap flips only the first, through SetState, which shows or hides the fire and
 * calls CheckState. IsHot is read from the saved state and so changes with it.
 */
namespace Brambletown.Game;

/// <summary>
/// A grate over a fire, which a tap lights and puts out. The row's <c>dragSound</c> is the sizzle, and its <c>dragEfc</c> the last
/// puff, at "Efc".
/// </summary>
[ScriptType(ItemScriptTypeConst.BURN_BOX_B), Saves(AttributeName.STATE, AlwaysState = true), Silent(Hook.DragSound), Needs("Model/Fire")]
public class BurnBoxBItem : ZonedGrillItem
{
    public enum State { Close, Open }

    public enum BurnState { Normal, Burn }

    Node fire = null!;

    public State state => (State)archiveData.state;

    public BurnState burnState => IsLoaded ? BurnState.Burn : BurnState.Normal;

    protected override bool IsHot => state == State.Open;

    protected override bool IsSmokeInFront => true;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        fire = Child("Fire");
        // The fire must be found before this, as SetState switches it.
        SetState((State)CheckedIndex(data.state, count: 2));
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        Sound(AudioConst.BTN_1);
        SetState(IsHot ? State.Close : State.Open);
        // IsHot already gives the new state: a tap on an open grate has just closed it, so the
        // sound and the puff of going out follow.
        if (IsHot) return;
        Sound(AudioConst.FIRE_OUT);
        if (model?.Find("Efc") is { } point) Effect(itemData.dragEfc, point.Position, seconds: 3, nearer: ZAxisConst.ITEM_INSIDE_GAP);
    }

    public void SetState(State val)
    {
        // Written first, because IsHot in the next line reads it.
        archiveData.state = (int)val;
        efcsTrans.Active = fire.Active = IsHot;
        CheckState();
    }

    protected override void PlayCookingSound(bool on) => Hum(itemData.dragSound, on);
}
