namespace Brambletown.Game;

/// <summary>
/// A mobile: a tap sets all children of "SwingObject" swinging, to the row's <c>dragSound</c>, and the next one stops them where they
/// are. "scriptParams" has three numbers for each: radians a second, degrees to each side, and where in the swing it begins.
/// </summary>
[ScriptType(ItemScriptTypeConst.CLICK_SWING_A), Saves(AttributeName.STATE), Silent(Hook.DragSound)]
[Needs("Model/SwingObject")]
public class ClickSwingAItem : BaseItem
{
    readonly List<SwingObjectC> swingObjs = [];

    public bool isPlayAnim => archiveData.state == 1;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        if (isDIYObj) return;
        var (parts, values) = (Child("SwingObject").GetChildren(), Params.Numbers());
        if (parts.Length != values.Length / 3)
        {
            LogBadData($"scriptParams should have three numbers for each of {parts.Length} parts", text: "配置错误！");
            return;
        }
        foreach (var (part, own) in parts.Zip(values.Chunk(3)))
            swingObjs.Add(part.AddComponent<SwingObjectC>(swing => (swing.speed, swing.range, swing.animTimer) = (own[0], own[1], own[2])));
        IsPlaySwingAnim(isPlayAnim);
    }

    /// <summary>Without the base: it has no tap sound of its own, and doesn't pack itself.</summary>
    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        Sound(AudioConst.BTN_1);
        IsPlayAnim(!isPlayAnim);
    }

    public void IsPlayAnim(bool val)
    {
        archiveData.state = val ? 1 : 0;
        IsPlaySwingAnim(val);
        Hum(itemData.dragSound, on: val);
    }

    /// <summary>Still and silent, but it stays switched on.</summary>
    public void StopAnim()
    {
        IsPlaySwingAnim(false);
        Hum(itemData.dragSound, on: false);
    }

    public void IsPlaySwingAnim(bool val)
    {
        foreach (var swing in swingObjs) swing.IsPlayAnim(val);
    }

    public override void IsDIYModel(bool val, bool resetPlaceResult)
    {
        if (val) StopAnim();
        else IsPlayAnim(isPlayAnim);
        base.IsDIYModel(val, resetPlaceResult);
    }
}
