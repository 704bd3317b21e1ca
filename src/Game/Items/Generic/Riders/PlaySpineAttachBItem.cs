/*
 * Turns taps, riders coming and going, and resets into calls of Switch, which keeps the state in
 * archiveData; the base class reads it back through GoesOn when a round ends.
 */
namespace Brambletown.Game;

/// <summary>A ball to balance on, arms out. Stepping on it switches it on, leaving it off, and a tap does either. "Btn" shows which.</summary>
[ScriptType(ItemScriptTypeConst.PLAY_SPINE_ATTACH_B), Saves(AttributeName.STATE, AlwaysState = true), Needs("Model/Btn")]
public class PlaySpineAttachBItem : RiddenSpineItem
{
    public bool isOpen => archiveData.state == 1;

    protected override bool GoesOn => isOpen;

    public override void ResetState()
    {
        base.ResetState();
        // Writes the same state back, to bring the button and the skeleton into line with it.
        Switch(isOpen);
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        Switch(!isOpen);
        Sound(AudioConst.BTN_1);
    }

    protected override void OnGetOn(CharacterItem character, bool isRestored)
    {
        ChangeCharacterState(character, isKeepBalance: true);
        // A restored rider switches it on too, as isRestored is not looked at.
        Switch(true);
    }

    protected override void OnGetOff(CharacterItem character)
    {
        ChangeCharacterState(character, isKeepBalance: false);
        Switch(false);
    }

    static void ChangeCharacterState(CharacterItem character, bool isKeepBalance)
    {
        var (hands, legs) = isKeepBalance ? (Hand.State.KeepBalance, Leg.State.KeepBalance) : (Hand.State.Default, Leg.State.Default);
        character.animator?.SetHeadHandLegState(default, hands, hands, legs, legs, resetHeadState: false, resetHandState: true, resetLegState: true);
    }

    void Switch(bool on)
    {
        archiveData.state = on ? 1 : 0;
        Child("Btn").SetBtnState(on);
        // Off needs no call here: with state 0, OnCompleteEvt finds GoesOn false and stops the
        // skeleton once its round is over.
        if (on) Run();
    }
}
