namespace Brambletown.Game;

/// <summary>A towel that is folded ("Fold"), hangs from a finger or a hook ("Drag"), or is draped over a rail ("Pole").</summary>
[ScriptType(ItemScriptTypeConst.TOWEL_C), Needs("Model/Fold", "Model/Drag", "Model/Pole")]
public class TowelCItem : HangingTowelItem
{
    public enum TowelState { FlodSate, DragSate, PoleSate }

    public TowelState towelState { get; private set; }

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        InitLooks([Child("Fold"), Child("Drag"), Child("Pole")]);
    }

    public override void CheckState()
    {
        towelState = IsHung && IsOnRail ? TowelState.PoleSate : IsUnfolded ? TowelState.DragSate : TowelState.FlodSate;
        ShowLook((int)towelState, shape: (int)(IsUnfolded ? TowelState.DragSate : TowelState.FlodSate));
    }
}
