/*
 * Flips the water at once on a tap and lets the animation follow, its direction chosen from the
 * new state.
 */
namespace Brambletown.Game;

/// <summary>A tap whose animation "Anim" plays forwards as it opens, and backwards as it closes.</summary>
[ScriptType(ItemScriptTypeConst.FAUCET_B), Saves(AttributeName.STATE), Silent(Hook.DragEffect), Needs("Model/Anim")]
public class FaucetBItem : ValveItem
{
    QvAnimation anim = null!;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        anim = new(Child("Anim"));
        SetState(data.state);
        // A loaded tap takes its end pose without playing.
        if (IsOpen) anim.GotoLastFrame();
        else anim.GotoFirstFrame();
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        // Ignoring taps during the movement keeps state and animation in step.
        if (anim.IsPlaying()) return;
        Toggle();
        if (IsOpen) anim.Play();
        else anim.PlayReversed();
        Sound(AudioConst.BTN_1);
    }
}
