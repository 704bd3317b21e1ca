namespace Brambletown.Game;

/// <summary>
/// A tap makes one of the things on it vanish, and the next one brings it back. "scriptParams" is that thing's id. "Btn" is down
/// while it is seen.
/// </summary>
[ScriptType(ItemScriptTypeConst.CLICK_SHOW_SUB), Needs("Model/Btn")]
public class ClickShowSubItem : TapSwitchItem
{
    BaseItem? subItem;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        Switch(IsOn);
    }

    public override void ResetState()
    {
        base.ResetState();
        subItem = childItems.FirstOrDefault(child => child.itemData.id == itemData.scriptParams);
        Switch(IsOn);
    }

    protected override void Switch(bool on)
    {
        IsOn = on;
        subItem?.model.SetObjectActive(on);
        Child("Btn").SetBtnState(on);
    }
}
