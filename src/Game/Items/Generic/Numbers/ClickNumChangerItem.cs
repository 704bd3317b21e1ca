namespace Brambletown.Game;

/// <summary>
/// A sign that steps through its values, and also shows a count that another item reports, until the next tap.
/// With the parameter "t" at 1 it can still be read when the item is mirrored.
/// </summary>
[ScriptType(ItemScriptTypeConst.CLICK_NUM_CHANGER)]
public class ClickNumChangerItem : ValueListItem, ICallBackAction
{
    bool isKeepDir;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        isKeepDir = Params.Key("t").Whole == "1";
    }

    public void OnCallBack<T>(BaseItem item, T data)
    {
        if (data is int count) ShowValue(count);
    }

    public override void ResetLocalScale(float x, float y)
    {
        base.ResetLocalScale(x, y);
        if (isKeepDir && model != null) model.SetLocalScaleX(MathF.Abs(model.LocalScale.X) * (Node.Scale.X > 0 ? 1 : -1));
    }

    protected override void ShowValue(int value) => digits.Show(value);
}
