namespace Brambletown.Game;

// The waves where the surface of the water crosses the item.
public partial class BaseItem
{
    /// <summary>How much wider than the thing they are.</summary>
    const float WaveWidth = 1.44f;

    /// <summary>They still show when it has just come out.</summary>
    const float WaveMargin = 0.02f;

    public Node? waterLine;

    /// <summary>
    /// Called when the item comes into water that shows waves. Borrows the effect, which follows the item until it leaves.
    /// </summary>
    /// <param name="isForce">Also for a thing that lies below the surface.</param>
    public virtual void AddWaterLine(bool isForce)
    {
        if (waterLine != null || !isForce && !needWaterWave && itemData.floatType != GameConst.FLOAT_IN_WATER) return;
        waterLine = GamePoolManager.Instance.Spawn(EffectConst.WATER_WAVE);
        waterLine.SetXY(archiveData.x, waterHeight);
        waterLine.SetLocalScaleXYZ(CalculateWaterLineScale(), 1, 1);
    }

    float CalculateWaterLineScale()
    {
        if (coll == null) return 0;
        return WaveWidth * (CalculateAngle() == 0 ? coll.Size.X * RestingScale.X : coll.Size.Y * RestingScale.Y);
    }

    /// <summary>After the item has moved sideways.</summary>
    public void UpdateWaterLine() => waterLine.SetXY(GetPosition().X, waterHeight);

    public void RemoveWaterLine()
    {
        if (waterLine == null) return;
        GamePoolManager.Instance.Despawn(waterLine);
        waterLine = null;
    }

    void LateUpdateWaterLine()
    {
        if (waterLine == null) return;
        var y = GetPosition().Y;
        var isCrossed = y - WaveMargin <= waterHeight && waterHeight <= y + waterItemHeight;
        waterLine.SetObjectActive(isCrossed);
        if (isCrossed) waterLine.SetY(waterHeight);
    }
}
