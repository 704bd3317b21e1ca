using System.Text.Json.Nodes;

namespace Brambletown.Game;

/// <summary>
/// A blender's jug in which the juice is seen to rise while it shakes, and to sink while it pours. Only then is its spout open.
/// The juice is "Water2", in the model or its "Front": white, with the shader "Sprites/FillLit".
/// </summary>
[ScriptType(ItemScriptTypeConst.JUICER_D)]
[ReadsBack(AttributeName.FLOAT_PARAM_1)]
public class JuicerDItem : JuicerJugItem
{
    SpriteRenderer? waterSprite2;

    public float fillAmount { get; private set; }

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        waterSprite2 = (model?.Find("Water2") ?? frontMask?.Find("Water2"))?.GetComponent<SpriteRenderer>();
        waterSprite2?.Node.Active = false;
        GameUtil.InitFill(waterSprite2);
        SetFillAmount(data.floatParam1);
    }

    public override void LateTick()
    {
        base.LateTick();
        if (!CanUse()) SetFillAmount(shaking.IsRunning ? shaking.Progress : 1 - spout.Progress);
    }

    protected override void OnStageChange()
    {
        SetFillAmount(spout.IsPouring ? 1 : 0);
        waterSprite2?.Node.Active = !CanUse();
        spout.waterOutlet.Node.Active = spout.IsPouring;
    }

    void SetFillAmount(float val) => GameUtil.SetFill(waterSprite2, fillAmount = val);

    protected override void SetJuiceColor(Color color)
    {
        base.SetJuiceColor(color);
        waterSprite2?.Color = color;
    }

    public override void RemoveTargetItem(BaseItem item)
    {
        if (CanUse() && fillAmount == 0) SetJuiceColor(itemData.bodyColor);
        base.RemoveTargetItem(item);
    }

    protected override void UpdateWaterState()
    {
        if (fillAmount != 0) base.UpdateWaterState();
    }

    public override void PackData(JsonObject json)
    {
        base.PackData(json);
        json[AttributeName.FLOAT_PARAM_1] = fillAmount;
    }
}
