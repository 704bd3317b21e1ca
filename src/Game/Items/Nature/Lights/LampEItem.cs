namespace Brambletown.Game;

/// <summary>
/// A lamp with several heads, the children whose names begin with "Lamp". Each has a "Light", and with a
/// <see cref="SwingObjectC"/> it swings while it is lit. "scriptParams" is the share of light and the height of the model.
/// </summary>
[ScriptType(ItemScriptTypeConst.LAMP_E)]
public class LampEItem : SwitchedLampItem
{
    public enum State { Close, Open }

    Node[] lampTrans = [];
    Node? hideTrans;

    public State state => (State)archiveData.state;

    protected override bool HasLight => lampTrans.Length > 0;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        lampTrans = Array.FindAll(Child("").GetChildren(), child => child.Name.StartsWith("Lamp", StringComparison.Ordinal));
        hideTrans = model?.Find("Hide");
        if (Params is { Count: 2 } values)
        {
            lightVal = values.Number(0);
            SetModelHeight(values.Number(1));
        }
        else LogBadData("scriptParams should be a share of light and a height", "配置错误！");
        SetState(data.state);
    }

    protected override void ShowLight(bool isLit)
    {
        hideTrans.SetObjectActive(!isLit);
        foreach (var head in lampTrans)
        {
            head.Find("Light").SetObjectActive(isLit);
            head.GetComponent<SwingObjectC>()?.Enabled = isLit;
        }
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        Toggle();
    }
}
