namespace Brambletown.Game;

// What floats bobs up and down; in a vat it dives.
public partial class BaseItem
{
    const float MAX_FLOAT_RANGE = 0.15f;

    /// <summary>A thing that sinks lies this much of its height below the surface.</summary>
    const float SunkenShare = 1.1f;

    /// <summary>How fast a thing bobs after a hard landing, and in the end.</summary>
    const float FastBob = 4, SlowBob = 1;

    /// <summary>Into a vat it doesn't fall but sinks.</summary>
    const float SinkSpeed = 1, SinkShare = 0.05f;

    public bool isDiving, isDivingFloat;

    /// <summary>It bobs about this height, that far, and is now at this point of the wave.</summary>
    public float floatY, floatRange, floatValue;

    /// <summary>From its foot to its top, in the world.</summary>
    public float waterItemHeight;

    /// <summary>It floats at the surface.</summary>
    public bool needWaterWave;

    void LateUpdateFloat()
    {
        if (isDiving ? !isDivingFloat : floatRange == 0 || !inWater || !ParentIsWater()) return;
        floatValue = (floatValue + (isDiving ? SlowBob : CalmDown()) * Clock.FrameTime) % MathF.Tau;
        ResetFloatPosition();
    }

    /// <summary>The harder it has hit the water, the faster it bobs at first.</summary>
    float CalmDown()
    {
        if (moveYInitV <= SlowBob) return SlowBob;
        if (moveYInitV > FastBob)
        {
            moveYInitV += (FastBob - moveYInitV) * MathF.Min(Clock.FrameTime, 1);
            if (moveYInitV < FastBob + 0.06f) moveYInitV = FastBob;
        }
        return moveYInitV = MathF.Max(moveYInitV - Clock.FrameTime / 2, SlowBob);
    }

    public void RandomFloatValue() => floatValue = Chance.Range(0, MathF.Tau);

    public void ResetFloatPosition() => SetPositionY(floatY + floatRange * MathF.Sin(floatValue));

    public void CalculateWaterItemHeight(int placeAngle) => waterItemHeight = GetHeightAt(placeAngle);

    /// <summary>How deep a thing lies in deep water and how far it bobs there: some kinds float, others sink.</summary>
    public void CalculateFloatData(BaseItem waterItem, Vector2 position, int placeAngle)
    {
        if (coll == null) return;
        var height = GetHeightAt(placeAngle);
        var isUpright = placeAngle == 0;
        var canSink = !waterItem.itemData.scriptParams.Contains("NoUnderWater");
        var sinks = itemData.floatType switch
        {
            GameConst.FLOAT_UNDER_WATER => canSink,
            GameConst.FLOAT_STATIC_UNDER_WATER => canSink || !isUpright,
            _ => false,
        };
        var isStill = isUpright && itemData.floatType == GameConst.FLOAT_STATIC_UNDER_WATER;
        floatRange = isStill ? 0 : MathF.Min(height * itemData.floatRange, MAX_FLOAT_RANGE);
        floatY = position.Y - height * (sinks ? SunkenShare : itemData.underWaterRange);
        needWaterWave = !sinks;
    }

    float GetHeightAt(int angle) => coll == null ? 0 : angle == 0 ? coll.Size.Y * RestingScale.Y : coll.Size.X * RestingScale.X;

    /// <summary>Takes the place of another thing in the water.</summary>
    public void ResetWaterData(float waterHeight, float floatValue, float floatY, float floatRange)
    {
        (this.waterHeight, this.floatValue, this.floatY, this.floatRange) = (waterHeight, floatValue, floatY, floatRange);
        if (ParentIsWater() && parentItem!.IsWaterLineExist()) AddWaterLine(isForce: false);
    }

    /// <summary>Into a diving vat or out of it.</summary>
    /// <param name="val">Whether it dives from now on.</param>
    /// <param name="efcName">The bubbles.</param>
    /// <param name="needFloat">Whether it bobs at its place.</param>
    /// <param name="floatRangeVal">How far.</param>
    /// <param name="updatePosition">It is there already, and not on its way.</param>
    public void IsDiving(bool val, string efcName, bool needFloat, float floatRangeVal, bool updatePosition)
    {
        if (val == isDiving) return;
        (isDiving, isDivingFloat) = (val, needFloat);
        if (val) AddBubbleEfc(efcName);
        else RemoveBubbleEfc();
        floatRange = waterHeight = floatY = floatValue = 0;
        if (!val || !needFloat) return;
        floatRange = floatRangeVal;
        waterHeight = floatY = archiveData.y;
        if (updatePosition) RandomFloatValue();
        else floatValue = MathF.PI;
    }

    /// <summary>Falls to a point in a vat, slowly if it isn't to bob there.</summary>
    public void DivingIntoWater(Vector2 endPoint, bool rebound)
    {
        FreeFallLocalPoint(GetPosition().XY, endPoint, rebound, needCalEndPoint: true);
        SetArchiveDataPosition(endPoint.X, endPoint.Y);
        if (isDivingFloat || accSpeed.Y == 0) return;
        moveYInitV = SinkSpeed;
        accSpeed.Y *= SinkShare;
    }

    /// <summary>Called when the item begins to dive in a vat. People show that effect.</summary>
    public virtual void AddBubbleEfc(string efcName) { }

    /// <summary>Called when it stops diving, and whenever the item is removed.</summary>
    public virtual void RemoveBubbleEfc() { }
}
