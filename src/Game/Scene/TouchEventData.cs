namespace Brambletown.Game;

/// <summary>One finger, as long as the game runs.</summary>
public sealed class TouchEventData(int fingerId)
{
    public readonly int fingerId = fingerId;

    /// <summary>What it has pressed.</summary>
    public BaseItem? selectItem;

    /// <summary>It is over the drawer.</summary>
    public bool inSBArea;

    /// <summary>In the world: now, at the last move, and a point that trails behind.</summary>
    public Vector2 curPos, lastTouchPos, followPoint;
}
