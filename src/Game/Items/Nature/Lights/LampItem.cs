using System.Globalization;
using System.Text.Json.Nodes;

namespace Brambletown.Game;

/// <summary>
/// A lamp: a tap switches it on and off. While it burns, its child "Light" is shown instead of "Hide", and the whole place is
/// brighter by what its row's "scriptParams" says: 1 is full light. A second number there is the height of the model.
/// </summary>
[ScriptType(ItemScriptTypeConst.LAMP)]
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
        ReadParams();
        SetState((State)data.state);
    }

    void ReadParams()
    {
        float[] values = [.. itemData.scriptParams.Split(',').Select(ParseNumber)];
        if (values.Length > 2 || values.Any(float.IsNaN))
        {
            Log.Error($"{itemData.id}配置错误！ (scriptParams must be one or two numbers)");
            return;
        }
        lightVal = values[0];
        if (values is [_, var height]) model.SetLocalY(originalModelOffsetY = curModelOffsetY = targetModelOffsetY = height);
    }

    static float ParseNumber(string text) =>
        float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out var number) ? number : float.NaN;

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
        lightTrans.SetObjectActive(isLit);
        hideTrans.SetObjectActive(!isLit);
        TellScene(isLit);
    }

    /// <summary>A lamp in a menu or on a picture lights nothing.</summary>
    void TellScene(bool isLit)
    {
        if (isUIObj || isDIYObj) return;
        object[] lamp = isLit ? [archiveData.index, true, lightVal] : [archiveData.index, false];
        GlobalEventSystem.Fire(new(GameEvent.OPEN_CLOSE_LAMP, lamp));
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        var isOn = state == State.Open;
        AudioManager.Instance.PlaySound(itemData.clickSound?.ElementAtOrDefault(isOn ? 1 : 0) ?? AudioConst.LAMP_OPEN_CLOSE);
        if (isOn && lightTrans != null)
            EffectManager.Instance.ShowEffect(itemData.effect, lightTrans.Position - new Vector3(0, 0, ZAxisConst.ITEM_FRONT_GAP), 2);
        SetState(isOn ? State.Close : State.Open);
    }

    /// <summary>It sounds when it is switched, and not when a finger goes down on it.</summary>
    public override void PlayClickSound() { }

    public override void PackData(JsonObject json)
    {
        base.PackData(json);
        PackArchiveData(json, AttributeName.STATE, archiveData.state);
    }

    public override void DestroySelf()
    {
        TellScene(isLit: false);
        base.DestroySelf();
    }
}
