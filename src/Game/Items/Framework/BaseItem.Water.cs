namespace Brambletown.Game;

// An item in water: it floats, sinks or dives.
public partial class BaseItem
{
    const float MAX_FLOAT_RANGE = 0.15f;

    public bool inWater, isDiving, isDivingFloat;

    /// <summary>The surface, in the world.</summary>
    public float waterHeight;

    /// <summary>It bobs about this height, that far, and is now at this point of the wave.</summary>
    public float floatY, floatRange, floatValue;
    public float waterItemHeight;

    public bool needChangeColor, needChangeShader, needWaterWave;
    public Color waterColor;

    /// <summary>The waves where the surface crosses it.</summary>
    public Node? waterLine;

    /// <summary>The next landing in water.</summary>
    public bool isMuteInWater;
    public string waterFallEfc = "";

    public void InWater(bool val, float newWaterHeight, bool needChangeColor, Color color, bool needWaterLine, bool needChangeShader)
    {
    }

    public void InShallowWater(bool val, float newWaterHeight, bool needChangeColor, Color color, bool needWaterLine, bool needChangeShader)
    {
    }

    public void IsDiving(bool val, string efcName, bool needFloat, float floatRangeVal, bool updatePosition)
    {
    }

    public virtual void UpdateWaterData(float waterHeight, bool needChangeColor, Color color)
    {
    }

    public virtual void AddBubbleEfc(string efcName) { }

    public virtual void RemoveBubbleEfc() { }

    public bool ParentIsWater() => false;

    public bool IsWaterItem(ItemData itemData) => false;

    /// <summary>Things stand in it, not on it.</summary>
    public virtual bool IsWaterPlace() => false;

    public virtual float GetPlaceWaterDepth() => 0.05f;
}
