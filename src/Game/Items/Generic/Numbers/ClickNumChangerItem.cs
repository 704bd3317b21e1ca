namespace Brambletown.Game;

/// <summary>
/// A sign that steps through its values, and also shows a count that another item reports, until the next tap.
/// With the parameter "t" at 1 it can still be read when the item is mirrored.
/// </summary>
[ScriptType(ItemScriptTypeConst.CLICK_NUM_CHANGER)]
public class ClickNumChangerItem : ValueListItem, ICallBackAction
{
    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        if (Params.Key("t").Whole == "1") StaysReadable(model);
    }

    public void OnCallBack<T>(BaseItem item, T data)
    {
        if (data is int count) ShowValue(count);
    }

    protected override void ShowValue(int value) => digits.Show(value);
}
