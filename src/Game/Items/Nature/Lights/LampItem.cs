namespace Brambletown.Game;

/// <summary>
/// A lamp: a tap switches it on and off. While it burns, its child "Light" is shown instead of "Hide", and the whole place is
/// brighter by what its row's "scriptParams" says: 1 is full light. A second number there is the height of the model.
/// A "Light" that is a skeleton is always shown, in its skin "on" or "off".
/// </summary>
[ScriptType(ItemScriptTypeConst.LAMP)]
public class LampItem : SwitchedLampItem
{
    public enum State { Close, Open }

    Node? hideTrans;
    SkeletalAnimation? lightSpine;

    public State state => (State)archiveData.state;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        lightTrans = model?.Find("Light");
        lightSpine = lightTrans?.GetComponent<SkeletalAnimation>();
        hideTrans = model?.Find("Hide");
        ReadParams(Params);
        SetState(data.state);
    }

    void ReadParams(Parameters values)
    {
        if (values.Count is 0 or > 2)
        {
            LogBadData("scriptParams should be a share of light, and perhaps a height", "配置错误！");
            return;
        }
        lightVal = values.Number(0);
        if (values.Count == 2) SetModelHeight(values.Number(1));
    }

    public void SetState(State val) => SetState((int)val);

    protected override void ShowLight(bool isLit)
    {
        hideTrans.SetObjectActive(!isLit);
        lightTrans.SetObjectActive(isLit || lightSpine != null);
        lightSpine.SetSkin(isLit ? "on" : "off");
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        ToggleWithEffect();
    }
}
