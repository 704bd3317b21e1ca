namespace Brambletown.Game;

/// <summary>
/// A tilted ring whose <see cref="OrbitPointItem"/>s go round once in twenty seconds: behind it to the left, before it to the
/// right. With <c>scriptParams</c> "B" it is nearly level, and lies below its platform instead of above.
/// </summary>
[ScriptType(ItemScriptTypeConst.ORBIT)]
public class OrbitItem : BaseItem
{
    public enum OrbitType { A, B }

    /// <summary>Half turns a second.</summary>
    const float Speed = 0.1f;

    bool isStart;

    public OrbitType orbitType { get; private set; }

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        orbitType = Params.Whole == "B" ? OrbitType.B : OrbitType.A;
    }

    public override void ResetState()
    {
        base.ResetState();
        isStart = true;
    }

    public override void LateTick()
    {
        base.LateTick();
        if (!isStart) return;
        var hasCrossed = false;
        foreach (var child in childItems.LastFirst)
            if (child is OrbitPointItem point) hasCrossed |= Move(point);
        // Only a point that changes sides changes the room that the ring needs among the other things.
        if (hasCrossed) depthSystem.SortBaseNode();
        else depthSystem.SortSelf(true);
    }

    /// <returns>Whether it has changed sides.</returns>
    bool Move(OrbitPointItem point)
    {
        point.timer += Speed * Clock.FrameTime;
        if (point.timer >= 1) (point.index, point.timer) = (1 - point.index, point.timer - 1);
        var side = CalculateDepthType(point.index);
        var crosses = point.depthSystem.depthType != side;
        if (crosses)
        {
            ReleaseAttachItem(point);
            AttachItem(point, side, AttachType.Place, updatePosition: true, attachTypeIndex: -1);
        }
        point.SetLocalXY(CalculateXY(point.index, point.timer));
        return crosses;
    }

    static DepthType CalculateDepthType(int index) => index == 0 ? DepthType.Behind : DepthType.Ahead;

    /// <summary>A point of the ellipse, seen from the platform.</summary>
    public Vector2 CalculateXY(int index, float timer)
    {
        var (height, tilt, centre) = orbitType == OrbitType.A ? (1.02f, 15f, new Vector2(-0.1f, 2.65f)) : (1.04f, 3f, new Vector2(-0.08f, -1));
        var (sin, cos) = MathF.SinCos((index + timer) * MathF.PI);
        var (sinVal, cosVal) = MathF.SinCos(float.DegreesToRadians(tilt));
        var (x, y) = (4.44f * cos, height * sin);
        return centre + new Vector2(x * cosVal - y * sinVal, y * cosVal + x * sinVal);
    }
}
