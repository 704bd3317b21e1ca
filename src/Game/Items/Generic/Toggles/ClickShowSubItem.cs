namespace Brambletown.Game;

/// <summary>
/// A tap makes one of the things on it vanish, and the next one brings it back. "scriptParams" is that thing's id. "Btn" is down
/// while it is seen.
/// </summary>
[ScriptType(ItemScriptTypeConst.CLICK_SHOW_SUB), Needs("Model/Btn")]
public class ClickShowSubItem : TapSwitchItem
{
    /// <summary>Null while it lies elsewhere.</summary>
    BaseItem? SubItem => childItems.FirstOrDefault(child => child.itemData.id == itemData.scriptParams);

    protected override bool TapSwitches => SubItem != null;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        Switch(IsOn);
    }

    public override void ResetState()
    {
        base.ResetState();
        Switch(IsOn || SubItem == null);
    }

    protected override void Switch(bool on)
    {
        IsOn = on;
        SubItem?.model.SetObjectActive(on);
        Child("Btn").SetBtnState(on);
    }
}
