namespace Brambletown.Game;

/// <summary>A rail on which a finger pushes a whole item to and fro, between two x of the place.</summary>
public sealed class Rail(BaseItem item, float minX, float maxX)
{
    SlidingFinger finger;

    /// <summary>From now on this finger pushes, and no other one.</summary>
    public void Begin(TouchEventData touch) => finger.Begin(touch);

    public void Push(TouchEventData touch) => SlideTo(item.GetPosition().X + finger.Step(touch).X);

    public void SlideTo(float x) => item.SetPositionX(float.Max(minX, float.Min(x, maxX)));
}
