namespace Brambletown.Game;

/// <summary>
/// The surface of a pool, a bath or the sea. Things float in deep water and stand in shallow water, and look as if they were
/// wet. Its row's "scriptParams" may hold the words NoneWaterLine, NoneShader, Mute and NoUnderWater.
/// </summary>
[ScriptType(ItemScriptTypeConst.WATER)]
public class WaterItem : BaseItem
{
    /// <summary>Some food cooks in it.</summary>
    public bool isHotWater;

    /// <summary>How high it was in the last frame. Only in a house that is being furnished does a water move.</summary>
    float lastY;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        isHotWater = itemData.parmsKey?.Zip(itemData.parmsVal ?? []).Contains(("t", "1")) == true;
        if (platforms == null) Log.Error($"水面未配置放置区域{itemData.id} (the water has no Platform)");
    }

    public override void ResetState()
    {
        base.ResetState();
        lastY = GetPosition().Y;
    }

    public override void LateTick()
    {
        base.LateTick();
        var rise = GetPosition().Y - lastY;
        if (rise == 0) return;
        lastY += rise;
        foreach (var item in childItems) item.RiseWithWater(rise);
    }

    public override bool AttachItem(BaseItem? item, DepthType depthType, AttachType attachType, bool updatePosition, int attachTypeIndex)
    {
        if (!base.AttachItem(item, depthType, attachType, updatePosition, -1)) return false;
        CalculateWaterData(item!, updatePosition);
        return true;
    }

    /// <summary>Whatever takes it out: otherwise it would be saved at the water's height, and hang there next time.</summary>
    public override void ReleaseAttachItem(BaseItem item)
    {
        base.ReleaseAttachItem(item);
        item.LeaveWater();
    }

    public override bool IsWaterLineExist() => itemData.state != SHALLOW_WATER && !Says("NoneWaterLine");

    void CalculateWaterData(BaseItem item, bool updatePosition)
    {
        if (item.itemData.noInWater) return;
        var placeAngle = item.CalculatePlaceAngle(this);
        item.CalculateWaterItemHeight(placeAngle);
        if (updatePosition && item.waterHeight == 0) PutIn(item, placeAngle);
        var tints = itemData.bodyColor != Color.White;
        var hasWaves = !Says("NoneWaterLine");
        var looksWet = !Says("NoneShader");
        if (itemData.state == DEEP_WATER) item.InWater(true, item.waterHeight, tints, itemData.bodyColor, hasWaves, looksWet);
        else if (itemData.state == SHALLOW_WATER) item.InShallowWater(true, item.waterHeight, tints, itemData.bodyColor, hasWaves, looksWet);
    }

    /// <summary>It was never dropped here but belongs here: it is in the water without a splash.</summary>
    void PutIn(BaseItem item, int placeAngle)
    {
        var position = item.GetPosition().XY;
        if (itemData.state == DEEP_WATER)
        {
            item.waterHeight = item.archiveData.y;
            item.CalculateFloatData(this, position, placeAngle);
            item.FallIntoWater(position, isMute: true, itemData.effect);
            item.RandomFloatValue();
        }
        else if (itemData.state == SHALLOW_WATER)
        {
            item.waterHeight = item.archiveData.y + itemData.underWaterRange;
            item.FallIntoShallowWater(position, isMute: true, itemData.effect);
        }
    }

    bool Says(string word) => itemData.scriptParams.Contains(word);
}
