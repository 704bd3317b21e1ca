using System.Text.Json.Nodes;

namespace Brambletown.Game;

/// <summary>
/// The items on it glide past in an endless row, as in a shooting booth: their models go one way and begin again. The parameter "c1"
/// has how far along each one is ("0-0.5"), "s" the ways in a second, and "lr" x and y of the start and of the end ("-2_0_2_0").
/// </summary>
[ScriptType(ItemScriptTypeConst.LOOP_LOCAL_MOVE_A)]
[ReadsBack(AttributeName.FLOAT_PARAM_1)]
public class LoopLocalMoveAItem : BaseItem
{
    LoopLocalMoveObjectA? firstScript;

    public override void ResetState()
    {
        base.ResetState();
        if (itemData.parmsKey is not { Length: > 0 })
        {
            LogBadData("it has no parmsKey", text: "配置错误！");
            return;
        }
        var (phases, speed, way) = (Params.Key("c1", '-').Numbers(), Params.Key("s").Number(), Params.Key("lr", '_'));
        if (phases.Length > childItems.Count) LogBadData($"{phases.Length} items should be on it", text: "子物体数量不对！");
        for (var i = 0; i < Math.Min(phases.Length, childItems.Count); i++)
        {
            if (childItems[i].model?.AddComponent<LoopLocalMoveObjectA>() is not { } mover) continue;
            (mover.startPoint, mover.endPoint) = (way.Point(0), way.Point(2));
            (mover.speed, mover.timer) = (speed, (phases[i] + archiveData.floatParam1) % 1);
            firstScript ??= mover;
        }
    }

    public override void PackData(JsonObject json)
    {
        base.PackData(json);
        if (firstScript != null) PackArchiveData(json, AttributeName.FLOAT_PARAM_1, firstScript.timer % 1);
    }
}
