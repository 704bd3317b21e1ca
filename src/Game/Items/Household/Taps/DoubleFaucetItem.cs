namespace Brambletown.Game;

/// <summary>
/// A mixer whose handles "Hot" and "Cold" make a quarter turn. Its <c>scriptParams</c> may give the angle of a handle that is
/// found open.
/// </summary>
[ScriptType(ItemScriptTypeConst.DOUBLE_FAUCET), Saves(AttributeName.INT_PARAM_1, AttributeName.STATE), Silent(Hook.DragEffect)]
[Needs("Model/Hot", "Model/Cold")]
public class DoubleFaucetItem : MixerItem
{
    const int OpenTurn = -90;
    const float TurnTime = 0.5f;

    Node hotTrans = null!, coldTrans = null!;
    Tween? turn;

    protected override bool IsMoving => turn is { IsRunning: true };

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        (hotTrans, coldTrans) = (Child("Hot"), Child("Cold"));
        var openAngle = Params.Int(or: OpenTurn);
        Restore(open: data.intParam1, type: data.state);
        if (IsOpen) OfWater(hotTrans, coldTrans).SetLocalRotationZ(openAngle);
    }

    /// <summary>In town it is a fixture: it neither follows a finger nor falls.</summary>
    public override void LateTick()
    {
        if (IsDIY) base.LateTick();
    }

    protected override void MoveControl() =>
        turn = Tween.Turn(OfWater(hotTrans, coldTrans), IsOpen ? OpenTurn : -OpenTurn, TurnTime, ease: Ease.Linear);
}
