namespace Brambletown.Game;

/// <summary>
/// A shower with a hot and a cold handle. Each starts its own water, and either stops whichever runs. The child "Effects" of
/// the water's effect is the steam. Its state has three digits: 1, whether it is hot, and whether it is open.
/// </summary>
[ScriptType(ItemScriptTypeConst.SHOWER_NOZZLE_C), Needs("Model/Hot", "Model/Cold", "Model/BtnHot", "Model/BtnCold")]
public class ShowerNozzleCItem : ShowerItem
{
    public enum WaterType { Cold, Hot }

    const float OPEN_ANGLE = -90;

    Node hotTrans = null!, coldTrans = null!;
    Tween? turn;

    public State faucetState { get; private set; }

    public WaterType waterType { get; private set; }

    bool IsOpen => faucetState == State.Open;

    /// <summary>Of the water which runs, or ran last.</summary>
    Node Handle => waterType == WaterType.Hot ? hotTrans : coldTrans;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        (hotTrans, coldTrans) = (Child("Hot"), Child("Cold"));
        OnTap("BtnHot", () => UpdateState(WaterType.Hot));
        OnTap("BtnCold", () => UpdateState(WaterType.Cold));
        if (data.state > 100) (waterType, faucetState) = (data.state / 10 % 10 != 0 ? WaterType.Hot : WaterType.Cold, StateOf(data.state % 10 != 0));
        if (IsOpen) Handle.SetLocalRotationZ(OPEN_ANGLE);
        UpdateFaucetState();
    }

    void UpdateState(WaterType tapped)
    {
        if (turn is { IsRunning: true }) return;
        if (!IsOpen) waterType = tapped;
        faucetState = StateOf(!IsOpen);
        turn = Tween.Turn(Handle, IsOpen ? OPEN_ANGLE : -OPEN_ANGLE, TurnTime, ease: Ease.Linear);
        UpdateFaucetState();
    }

    void UpdateFaucetState()
    {
        archiveData.state = 100 + 10 * (int)waterType + (int)faucetState;
        RunWater(IsOpen)?.Find("Effects").SetObjectActive(waterType == WaterType.Hot);
    }
}
