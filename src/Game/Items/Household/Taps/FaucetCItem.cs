namespace Brambletown.Game;

/// <summary>
/// A push tap: the water runs until its knob "Faucet" has come up again. Its <c>scriptParams</c> are those of
/// <see cref="TimedPush"/>. Without a knob it stays as it is switched.
/// </summary>
[ScriptType(ItemScriptTypeConst.FAUCET_C), Silent(Hook.DragEffect)]
public class FaucetCItem : ValveItem
{
    Node? faucet;
    TimedPush push = null!;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        faucet = model?.Find("Faucet");
        push = new(Params);
        SetState((int)StateEnum.Close);
    }

    /// <summary>In town it is a fixture: only its knob moves.</summary>
    public override void LateTick()
    {
        if (IsDIY) base.LateTick();
        if (push.Ends()) SetState((int)StateEnum.Close);
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        if (push.IsRunning) return;
        Toggle();
        if (faucet != null) push.Start(faucet);
        Sound(AudioConst.BTN_1);
    }
}
