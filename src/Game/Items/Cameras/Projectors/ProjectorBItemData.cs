namespace Brambletown.Game;

/// <summary>A thing on its way around a <see cref="ProjectorBItem"/>. It drifts to the nearest ring and stays on it.</summary>
public sealed class ProjectorBItemData
{
    /// <summary>Units and radians a second.</summary>
    const float moveSpeed = 0.5f, rotateSpeed = 0.2f;

    static readonly (float Below, float Ring)[] rings = [(1, 0.827f), (1.35f, 1.212f), (1.7f, 1.525f), (2.1f, 1.966f), (float.PositiveInfinity, 2.359f)];

    readonly float targetDist, difY;
    float dist, timer;

    public ProjectorBItemData(BaseItem item)
    {
        this.item = item;
        difY = item.GetHeight() / 2;
        var middle = item.GetLocalPosition().XY + new Vector2(0, difY);
        (dist, timer) = (middle.Length(), MathF.Atan2(middle.Y, middle.X));
        targetDist = Array.Find(rings, ring => dist < ring.Below).Ring;
    }

    public BaseItem item { get; }

    public void UpdatePosition()
    {
        dist = MathUtil.Toward(dist, targetDist, moveSpeed * Clock.FrameTime);
        timer = (timer + rotateSpeed * Clock.FrameTime) % MathF.Tau;
        var (sin, cos) = MathF.SinCos(timer);
        item.SetLocalPosition(cos * dist, sin * dist - difY);
    }
}
