namespace Brambletown.Game;

/// <summary>A towel that is folded ("State1"), or hangs from a finger or a hook ("State2").</summary>
[ScriptType(ItemScriptTypeConst.TOWEL_B), Needs("Model/State1", "Model/State2")]
public class TowelBItem : HangingTowelItem
{
    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        InitLooks([Child("State1"), Child("State2")]);
    }

    public override void CheckState()
    {
        var look = IsUnfolded ? 1 : 0;
        ShowLook(look, shape: look);
    }
}
