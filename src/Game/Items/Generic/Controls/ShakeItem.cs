namespace Brambletown.Game;

/// <summary>Trembles for as long as any of the machines in its scriptParams shakes.</summary>
[ScriptType(ItemScriptTypeConst.SHAKE)]
public class ShakeItem : BaseItem
{
    const float Interval = 0.04f, MostTilt = 0.6f, MostHop = 0.04f;

    /// <summary>What each machine has said last.</summary>
    readonly Dictionary<IControlShakeAction, bool> needListenItemsDic = [];

    Metronome tremor;

    public bool isShake { get; private set; }

    public override void ResetState()
    {
        base.ResetState();
        foreach (var machine in Partners<IControlShakeAction>(Params.Texts()))
            if (!needListenItemsDic.ContainsKey(machine)) isShake |= needListenItemsDic[machine] = machine.SetCallBackAction(UpdateShakeState);
    }

    public void UpdateShakeState(IControlShakeAction shakeAction, bool isShake)
    {
        // A machine goes on calling a listener that was thrown away.
        if (isDestroy) return;
        needListenItemsDic[shakeAction] = isShake;
        this.isShake = needListenItemsDic.ContainsValue(true);
        if (!this.isShake) Pose(tilt: 0, hop: 0);
    }

    public override void LateTick()
    {
        base.LateTick();
        if (isShake && tremor.Every(Interval)) Pose(Chance.Range(-MostTilt, MostTilt), Chance.Range(0, MostHop));
    }

    void Pose(float tilt, float hop)
    {
        Node.SetLocalRotationZ(tilt);
        model.SetLocalY(originalModelOffsetY + hop);
    }
}
