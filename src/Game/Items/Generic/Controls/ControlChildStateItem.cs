namespace Brambletown.Game;

/// <summary>A rail or a tray: with the scriptParams "1", a tap on it switches every <see cref="ClickShowItem"/> that stands on it.</summary>
[ScriptType(ItemScriptTypeConst.CONTROL_CHILD_STATE_A)]
public class ControlChildStateItem : BaseItem
{
    public enum ClrType { NONE, CLICK_SHOW }

    ClrType clrType;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        clrType = Params.Text(or: "") == "1" ? ClrType.CLICK_SHOW : ClrType.NONE;
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        if (clrType != ClrType.CLICK_SHOW) return;
        foreach (var child in childItems)
        {
            if (child is not ClickShowItem { itemData.scriptType: ItemScriptTypeConst.CLICK_SHOW } light) continue;
            light.ChangeState();
            Sound(AudioConst.BTN_1);
        }
    }
}
