namespace Brambletown.Game;

/// <summary>
/// A panel with a part that a finger moves up and down. It follows the finger, also a little beyond its ends, and springs back.
/// </summary>
public abstract class ScrolledPanel
{
    enum MoveType { Static, Follow, Elastic }

    MoveType moveType;

    /// <summary>Where it moves to.</summary>
    float targetY;

    /// <summary>How far it goes: at rest, and while it is pulled.</summary>
    private protected float staticMinY, staticMaxY, moveMinY, moveMaxY;

    /// <summary>The node that moves.</summary>
    private protected abstract Node Scrolled { get; }

    private protected float ScrolledY => Scrolled.LocalPosition.Y;

    /// <summary>A finger takes hold of it, wherever it is going.</summary>
    public void StartTouch() => targetY = ScrolledY;

    /// <param name="dy">How far the finger has moved, in the world.</param>
    public void UpdateTouchMoveData(float dy)
    {
        moveType = MoveType.Follow;
        targetY = Math.Clamp(targetY + dy, moveMinY, moveMaxY);
    }

    public void ReleaseTouch()
    {
        moveType = MoveType.Elastic;
        targetY = Math.Clamp(targetY, staticMinY, staticMaxY);
    }

    /// <summary>Puts it there at once.</summary>
    private protected void ScrollTo(float y)
    {
        moveType = MoveType.Static;
        targetY = y;
        MoveTo(y);
    }

    /// <summary>Its step in each frame.</summary>
    private protected void Scroll()
    {
        if (moveType == MoveType.Static) return;
        const float springSpeed = 5, followTime = 0.03f, nearEnough = 0.005f;
        var way = targetY - ScrolledY;
        var share = moveType == MoveType.Elastic ? springSpeed * Clock.FrameTime : Clock.FrameTime / followTime;
        if (share < 1 && MathF.Abs(way) > nearEnough) MoveTo(ScrolledY + way * share);
        else ScrollTo(targetY);
    }

    void MoveTo(float y) => Scrolled.LocalPosition = new(Scrolled.LocalPosition.X, y, 0);
}
