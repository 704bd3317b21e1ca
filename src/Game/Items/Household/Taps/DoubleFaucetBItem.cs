namespace Brambletown.Game;

/// <summary>
/// A mixer that closes by itself: the water runs until the knob "Hot" or "Cold" has come up again. Its <c>scriptParams</c> are
/// those of <see cref="TimedPush"/>.
/// </summary>
[ScriptType(ItemScriptTypeConst.DOUBLE_FAUCET_B), Needs("Model/Hot", "Model/Cold")]
public class DoubleFaucetBItem : MixerItem
{
    Node hotTrans = null!, coldTrans = null!;
    TimedPush push = null!;

    protected override bool IsMoving => push.IsRunning;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        (hotTrans, coldTrans) = (Child("Hot"), Child("Cold"));
        push = new(Params);
        SetState((int)StateEnum.Close);
    }

    /// <summary>In town it is a fixture: only its knobs move.</summary>
    public override void LateTick()
    {
        if (IsDIY) base.LateTick();
        if (!isDIYModel && push.Ends()) SetState((int)StateEnum.Close);
    }

    protected override void MoveControl()
    {
        push.Start(OfWater(hotTrans, coldTrans));
        Sound(AudioConst.BTN_1);
    }
}
