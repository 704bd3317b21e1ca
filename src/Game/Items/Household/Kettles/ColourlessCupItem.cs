using System.Text.Json.Nodes;

namespace Brambletown.Game;

/// <summary>A cup whose drink keeps the colours in which "WaterFill" is drawn, whatever is poured in.</summary>
[ScriptType(ItemScriptTypeConst.COLOURLESS_CUP), Needs("Model/WaterFill")]
[NotReadBack(AttributeName.BODY_COLOR)]
public class ColourlessCupItem : CupItem
{
    protected override void InitWater(ItemArchiveData data)
    {
        FindWaterSprite();
        SetFillAmount(data.floatParam1);
        needMixColor = false;
    }

    protected override void PackDetailData(JsonObject json) => json[AttributeName.FLOAT_PARAM_1] = fillAmount;
}
