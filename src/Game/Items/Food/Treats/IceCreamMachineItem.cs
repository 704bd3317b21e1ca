namespace Brambletown.Game;

/// <summary>Fills a cone that is dragged to it, with a swing of its lever "Pole". Its row's <c>state</c> is its flavour.</summary>
[ScriptType(ItemScriptTypeConst.ICE_CREAM_MACHINE), Silent(Hook.PlayClickSound)]
public class IceCreamMachineItem : BaseItem
{
    const float SwingTime = 0.4f, SwingAngle = 45;

    Node? pole;
    Countdown swing;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        pole = model?.Find("Pole");
    }

    public void PlayAnim()
    {
        if (pole != null && !swing.IsRunning) swing.Start(SwingTime);
    }

    public void PlayTakeIceCreamSound() => PlayClickSound();

    public override void LateTick()
    {
        base.LateTick();
        if (!swing.IsRunning) return;
        swing.Ends();
        pole.SetLocalRotationZ(SwingAngle * (1 - MathF.Abs(2 * swing.Progress - 1)));
    }
}
