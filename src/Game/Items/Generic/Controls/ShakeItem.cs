/*
 * Keeps the last report of each machine in a dictionary and folds them into one flag, which
 * LateTick reads to step the rumble. ResetState subscribes and takes the first values; after that
 * the machines report through UpdateShakeState.
 */
namespace Brambletown.Game;

/// <summary>Trembles for as long as any of the machines in its scriptParams shakes.</summary>
[ScriptType(ItemScriptTypeConst.SHAKE)]
public class ShakeItem : BaseItem
{
    /// <summary>What each machine has said last.</summary>
    readonly Dictionary<IControlShakeAction, bool> needListenItemsDic = [];

    Rumble rumble = null!;

    public bool isShake { get; private set; }

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        rumble = new(this);
    }

    public override void ResetState()
    {
        base.ResetState();
        // Known machines are skipped, so a repeated ResetState doesn't subscribe twice.
        foreach (var machine in Partners<IControlShakeAction>(Params.Texts()))
            if (!needListenItemsDic.ContainsKey(machine)) isShake |= needListenItemsDic[machine] = machine.SetCallBackAction(UpdateShakeState);
    }

    public void UpdateShakeState(IControlShakeAction shakeAction, bool isShake)
    {
        needListenItemsDic[shakeAction] = isShake;
        // If one of two shaking machines stops, the other's true keeps the flag set.
        this.isShake = needListenItemsDic.ContainsValue(true);
        if (!this.isShake) rumble.Rest();
    }

    public override void LateTick()
    {
        base.LateTick();
        if (isShake) rumble.Step();
    }
}
