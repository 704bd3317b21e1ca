namespace Brambletown.Game;

/// <summary>
/// A lamp that shines all over: while it is lit it shows "Show" and "Light" instead of "Hide", and the dark of the place
/// doesn't reach it. Its switch also lights and puts out the candles that stand on it, whose ids the key "fids" lists with
/// "-" between them. "scriptParams" is its share of light.
/// </summary>
[ScriptType(ItemScriptTypeConst.LAMP_G)]
public class LampGItem : SwitchedLampItem
{
    public enum State { Close, Open }

    SpriteRenderer[] spriteList = [];
    Node? hideTrans, showTrans;
    string[] fireSourceIds = [];
    FireSourceItem[] fireSources = [];

    public State state => (State)archiveData.state;

    protected override bool HasLight => true;

    protected override bool LightsThePlace => lightVal != 0;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        lightVal = Params.Number(or: 0);
        fireSourceIds = Params.Key("fids", '-').Texts();
        (showTrans, hideTrans, lightTrans) = (model?.Find("Show"), model?.Find("Hide"), model?.Find("Light"));
        spriteList = [.. Child("").GetComponentsInTree<SpriteRenderer>().Where(sprite => sprite.Node != hideTrans)];
        SetState(data.state);
    }

    public override void ResetState()
    {
        base.ResetState();
        fireSources = [.. childItems.OfType<FireSourceItem>().Where(candle => InFireSourceIds(candle.itemData.id))];
        SetFireSourcesState(IsSwitchedOn, putOut: false);
    }

    public bool InFireSourceIds(string id) => fireSourceIds.Contains(id);

    protected override void ShowLight(bool isLit)
    {
        base.ShowLight(isLit);
        ShowEither(isLit, showTrans, hideTrans);
        SetShader(BundleManager.Instance.GetShader(isLit ? ShaderConst.UNLIT : ShaderConst.LIT));
    }

    public void SetShader(Shader? shader)
    {
        foreach (var sprite in spriteList)
            if (sprite.Material?.Shader != shader) sprite.Material = BundleManager.Instance.GetMaterial(shader);
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        Toggle();
        SetFireSourcesState(IsSwitchedOn, putOut: true);
    }

    protected override void SwitchSound(bool on) => DoorSound(itemData.clickSound, opening: on, or: AudioConst.LAMP_OPEN_CLOSE);

    /// <summary>Lights all candles or lets them go out; with <paramref name="putOut"/> they hiss and smoke.</summary>
    public void SetFireSourcesState(bool on, bool putOut)
    {
        foreach (var candle in fireSources) SetFireSourceState(candle, on, putOut);
    }

    public static void SetFireSourceState(FireSourceItem candle, bool on, bool putOut)
    {
        if (!candle.IsDestroy && candle.IsBurning != on) candle.ChangeState(needAudio: false, putOut);
    }
}
