namespace Brambletown.Game;

/// <summary>
/// A tap whose handle "Faucet" turns as the water is switched on or off, by the degrees in its <c>scriptParams</c>. A child
/// "Hide", such as a drip, is seen while it is closed.
/// </summary>
[ScriptType(ItemScriptTypeConst.FAUCET), Saves(AttributeName.STATE), Silent(Hook.DragEffect)]
public class FaucetItem : ValveItem
{
    const int UsualAngle = -90;
    const float TurnTime = 0.5f;

    Node? faucet, hideTrans;
    float openAngle;
    Tween? turn;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        (faucet, hideTrans) = (model?.Find("Faucet"), model?.Find("Hide"));
        openAngle = Params.Int(or: UsualAngle);
        SetState(data.state);
    }

    /// <summary>In town it is a fixture: it neither follows a finger nor falls.</summary>
    public override void LateTick()
    {
        if (IsDIY) base.LateTick();
    }

    public override void SetState(int val)
    {
        base.SetState(val);
        hideTrans.SetObjectActive(!IsOpen);
        faucet.SetLocalRotationZ(IsOpen ? openAngle : 0);
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        if (turn is { IsRunning: true }) return;
        Toggle();
        Sound(AudioConst.BTN_1);
        if (faucet == null) return;
        faucet.SetLocalRotationZ(IsOpen ? 0 : openAngle);
        turn = Tween.Turn(faucet, IsOpen ? openAngle : -openAngle, TurnTime, ease: Ease.Linear);
    }
}
