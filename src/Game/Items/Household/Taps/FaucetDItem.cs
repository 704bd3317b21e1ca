/*
 * Flips the water at each tap and redraws the button inside SetState, so that loading and tapping
 * show it by the same path.
 */
namespace Brambletown.Game;

/// <summary>A tap with a button "Btn", which stays down while the water runs.</summary>
[ScriptType(ItemScriptTypeConst.FAUCET_D), Saves(AttributeName.STATE), Needs("Model/Btn/Up", "Model/Btn/Down")]
public class FaucetDItem : ValveItem
{
    Node btn = null!;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        // Must be found before SetState, which draws the button.
        btn = Child("Btn");
        SetState(data.state);
    }

    public override void SetState(int val)
    {
        base.SetState(val);
        btn.SetBtnState(IsOpen);
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        Toggle();
        Sound(AudioConst.BTN_1);
    }
}
