namespace Brambletown.Game;

/// <summary>
/// A lamp: a tap switches it on and off. While it burns, its child "Light" is shown instead of "Hide", and the whole place is
/// brighter by what its row's "scriptParams" says: 1 is full light. A second number there is the height of the model.
/// </summary>
[ScriptType(ItemScriptTypeConst.LAMP), Saves(AttributeName.STATE), Silent(Hook.PlayClickSound)]
public class LampItem : BaseItem
{
    public enum State { Close, Open }

    Node? lightTrans, hideTrans;
    float lightVal;
    bool hadEletric = true;

    public State state => (State)archiveData.state;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        lightTrans = model?.Find("Light");
        hideTrans = model?.Find("Hide");
        ReadParams(Params);
        SetState((State)data.state);
    }

    void ReadParams(Parameters values)
    {
        if (values.Count is 0 or > 2)
        {
            LogBadData("scriptParams should be a share of light, and perhaps a height", "配置错误！");
            return;
        }
        lightVal = values.Number(0);
        if (values.Count == 2) model.SetLocalY(originalModelOffsetY = curModelOffsetY = targetModelOffsetY = values.Number(1));
    }

    public void SetState(State val)
    {
        archiveData.state = (int)val;
        if (hadEletric) ShowLight(val == State.Open);
    }

    /// <summary>Whether there is power for it. Without, it can be switched as ever, and lights up when the power is back.</summary>
    public void HadEletric(bool val)
    {
        if (val == hadEletric) return;
        hadEletric = val;
        if (state == State.Open) ShowLight(val);
    }

    void ShowLight(bool isLit)
    {
        if (lightTrans == null) return;
        ShowEither(isLit, lightTrans, hideTrans);
        TellScene(isLit);
    }

    /// <summary>A lamp in a menu or on a picture lights nothing.</summary>
    void TellScene(bool isLit)
    {
        if (IsOnlyShown) return;
        object[] lamp = isLit ? [archiveData.index, true, lightVal] : [archiveData.index, false];
        GlobalEventSystem.Fire(new(GameEvent.OPEN_CLOSE_LAMP, lamp));
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        var isOn = state == State.Open;
        Sound(itemData.clickSound, at: isOn ? 1 : 0, or: AudioConst.LAMP_OPEN_CLOSE);
        if (isOn && lightTrans != null) Effect(itemData.effect, lightTrans.Position, seconds: 2, nearer: ZAxisConst.ITEM_FRONT_GAP);
        SetState(isOn ? State.Close : State.Open);
    }

    public override void DestroySelf()
    {
        TellScene(isLit: false);
        base.DestroySelf();
    }
}
