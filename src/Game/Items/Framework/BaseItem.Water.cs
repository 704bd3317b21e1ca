namespace Brambletown.Game;

// An item in water. Whatever hangs on it is in the same water.
public partial class BaseItem
{
    /// <summary>What a water surface says in its row's state.</summary>
    public const int DEEP_WATER = 0, SHALLOW_WATER = 1;

    public bool inWater;

    /// <summary>The surface, in the world.</summary>
    public float waterHeight;

    public bool needChangeColor, needChangeShader;
    public Color waterColor;

    /// <summary>No splash: neither at the next landing in water, nor twice in one fall.</summary>
    public bool isMuteInWater;

    public string waterFallEfc = "";

    /// <summary>Into deep water or out of any.</summary>
    /// <param name="val">Whether it is in water from now on.</param>
    /// <param name="newWaterHeight">The surface, in the world.</param>
    /// <param name="needChangeColor">Whether the water tints it.</param>
    /// <param name="color">The tint.</param>
    /// <param name="needWaterLine">Whether waves show where the surface crosses it.</param>
    /// <param name="needChangeShader">Whether it looks different below the surface.</param>
    public void InWater(bool val, float newWaterHeight, bool needChangeColor, Color color, bool needWaterLine, bool needChangeShader)
    {
        if (!val) ForgetOtherWater();
        if (!SetInWater(val, newWaterHeight, needChangeColor, color, needWaterLine, needChangeShader)) return;
        if (val) archiveData.y = waterHeight;
        foreach (var child in childItems) child.InWater(val, waterHeight, needChangeColor, color, needWaterLine: false, needChangeShader);
    }

    /// <summary>With all that hangs on it.</summary>
    public void LeaveWater() => InWater(false, 0, needChangeColor: false, Color.White, needWaterLine: true, needChangeShader: true);

    /// <summary>Into water in which things stand on the bottom. The rest is as in deep water.</summary>
    public void InShallowWater(bool val, float newWaterHeight, bool needChangeColor, Color color, bool needWaterLine, bool needChangeShader)
    {
        if (!SetInWater(val, newWaterHeight, needChangeColor, color, needWaterLine, needChangeShader)) return;
        foreach (var child in childItems) child.InShallowWater(val, waterHeight, needChangeColor, color, needWaterLine: false, needChangeShader);
    }

    bool SetInWater(bool val, float newWaterHeight, bool needChangeColor, Color color, bool needWaterLine, bool needChangeShader)
    {
        if (val == inWater) return false;
        inWater = val;
        UpdateWaterData(newWaterHeight, needChangeColor, color);
        this.needChangeShader = needChangeShader;
        if (!val)
        {
            ChangeShader(ShaderType.Default, false, Color.White);
            RemoveWaterLine();
            floatValue = floatY = floatRange = waterHeight = 0;
            return true;
        }
        if (needChangeShader)
        {
            ChangeShader(ShaderType.Water, needChangeColor, color);
            UpdateMaterialWaterData(onlyUpdateMeshRender: false);
        }
        if (needWaterLine && ParentIsWater()) AddWaterLine(isForce: false);
        return true;
    }

    /// <summary>Who comes out of the drawer may have been in the water of another place, with all that they hold: its height isn't theirs here.</summary>
    void ForgetOtherWater()
    {
        if (inWater || isDiving) return;
        floatValue = floatY = floatRange = waterHeight = 0;
        foreach (var child in childItems) child.ForgetOtherWater();
    }

    /// <summary>Called when the item enters or leaves water, before its shader changes; <c>inWater</c> is new by then.</summary>
    public virtual void UpdateWaterData(float waterHeight, bool needChangeColor, Color color)
    {
        this.waterHeight = waterHeight;
        this.needChangeColor = needChangeColor;
        if (needChangeColor) waterColor = color;
    }

    /// <summary>The water has gone up or down with all that is in it.</summary>
    /// <param name="rise">So far, in the world.</param>
    internal void RiseWithWater(float rise)
    {
        if (!inWater) return;
        UpdateWaterData(waterHeight + rise, needChangeColor, waterColor);
        archiveData.y += rise;
        if (floatY != 0) floatY += rise;
        if (needChangeShader) UpdateMaterialWaterData(onlyUpdateMeshRender: false);
        foreach (var child in childItems) child.RiseWithWater(rise);
    }

    /// <summary>Falls into deep water and floats there, or sinks.</summary>
    /// <param name="endPoint">The point of the surface, in the world.</param>
    /// <param name="isMute">Without a splash.</param>
    /// <param name="fallEfc">The splash; left empty, that of clear water.</param>
    public void FallIntoWater(Vector2 endPoint, bool isMute, string fallEfc)
    {
        FreeFallLocalPoint(GetPosition().XY, endPoint with { Y = floatY }, rebound: false, needCalEndPoint: true);
        SetArchiveDataPosition(endPoint.X, waterHeight);
        floatValue = MathF.PI;
        SetSplash(isMute, fallEfc);
    }

    /// <summary>Falls to the bottom of shallow water.</summary>
    public void FallIntoShallowWater(Vector2 endPoint, bool isMute, string fallEfc)
    {
        FreeFallLocalPoint(GetPosition().XY, endPoint, rebound: true, needCalEndPoint: true);
        SetArchiveDataPosition(endPoint.X, endPoint.Y);
        SetSplash(isMute, fallEfc);
    }

    void SetSplash(bool isMute, string fallEfc) =>
        (isMuteInWater, waterFallEfc) = (isMute, fallEfc == "" ? EffectConst.WATER_FALL : fallEfc);

    /// <summary>It hangs on a water surface.</summary>
    public bool ParentIsWater() => parentItem?.IsScriptType(ItemScriptTypeConst.WATER) == true;

    public bool IsWaterItem(ItemData itemData) => itemData.scriptType is ItemScriptTypeConst.WATER or ItemScriptTypeConst.WATER_VAT;

    /// <summary>A water surface: whether waves show where it crosses a thing.</summary>
    public virtual bool IsWaterLineExist() => false;

    /// <summary>Things stand in it, not on it.</summary>
    public virtual bool IsWaterPlace() => false;

    /// <summary>Asked if <see cref="IsWaterPlace"/> is true: how far below the surface a dropped item comes to rest.</summary>
    public virtual float GetPlaceWaterDepth() => 0.05f;
}
