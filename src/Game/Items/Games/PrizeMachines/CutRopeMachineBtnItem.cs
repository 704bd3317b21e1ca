namespace Brambletown.Game;

/// <summary>The button of the rope machine. A tap closes the blades, or asks for a new prize if none hangs there.</summary>
[ScriptType(ItemScriptTypeConst.CUT_ROPE_MACHINE_BTN_ITEM), Needs("Model/Btn")]
public class CutRopeMachineBtnItem : BaseItem
{
    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        ShowsAnyPress(Child("Btn"));
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        if (Partner<CutRopeMachineItem>(CutRopeMachineItem.MachineId) is not { } machine) return;
        if (!machine.CanCut())
        {
            Sound(AudioConst.ERROR);
            return;
        }
        if (machine.HadRagdoll()) machine.StartCut();
        else machine.PlayCreateRagdollAnim();
        Sound(AudioConst.BTN_1);
    }
}
