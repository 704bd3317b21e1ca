namespace Brambletown.Game;

/// <summary>A mixer whose knob "Hot" or "Cold" stays down while its water runs. Its <c>scriptParams</c> begin with how deep.</summary>
[ScriptType(ItemScriptTypeConst.DOUBLE_FAUCET_D), Saves(AttributeName.STATE, AttributeName.INT_PARAM_1), Silent(Hook.DragEffect)]
[Needs("Model/Hot", "Model/Cold")]
public class DoubleFaucetDItem : MixerItem
{
    const float UsualDepth = 0.1f, MoveTime = 1;

    Node hotTrans = null!, coldTrans = null!;
    float offPos, onPos;
    Tween? move;

    protected override bool IsMoving => move is { IsRunning: true };

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        (hotTrans, coldTrans) = (Child("Hot"), Child("Cold"));
        offPos = hotTrans.LocalPosition.Y;
        onPos = offPos - Params.Number(or: UsualDepth);
        Restore(open: data.state, type: data.intParam1);
        if (IsOpen) OfWater(hotTrans, coldTrans).SetLocalY(onPos);
    }

    /// <summary>In town it is a fixture: it neither follows a finger nor falls.</summary>
    public override void LateTick()
    {
        if (IsDIY) base.LateTick();
    }

    protected override void MoveControl() => move = Tween.LocalY(OfWater(hotTrans, coldTrans), IsOpen ? onPos : offPos, MoveTime, ease: Ease.Linear);

    /// <summary>Its two keys are the other way round than those of the other mixers.</summary>
    protected override void NoteState() => (archiveData.state, archiveData.intParam1) = ((int)state, (int)waterType);
}
