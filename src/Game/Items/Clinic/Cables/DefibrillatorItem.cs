namespace Brambletown.Game;

/// <summary>Two paddles that tickle: whoever they are held against trembles, in a crackle of sparks. Babies and animals do, too.</summary>
[ScriptType(ItemScriptTypeConst.DEFIBRILLATORITEM), Silent(Hook.DragEffect)]
public class DefibrillatorItem : ContactToolItem
{
    static DefibrillatorDisplayerItem? Displayer =>
        Scene.Instance.GetItemByScriptType(ItemScriptTypeConst.DEFIBRILLATOR_DISPLAYER) as DefibrillatorDisplayerItem;

    protected override bool CanTreat(BaseItem person) => person.IsCharacter() && !person.InStorageBox();

    protected override void OnMeet(BaseItem patient)
    {
        patient.PlayElectricShockAnim();
        PlayDragEffect(-ZAxisConst.ITEM_INSIDE_EFC, 0);
        Displayer?.AddTarget(this);
    }

    protected override void OnLeave(BaseItem patient) => patient.StopElectricShockAnim();

    protected override void OnRest()
    {
        StopDragEffect();
        Displayer?.RemoveTarget(this);
    }
}
