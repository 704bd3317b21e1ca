namespace Brambletown.Game;

/// <summary>A column of children that rises, evenly spaced, such as the stripes of a treadmill.</summary>
public sealed class LoopLocalMoveObjectI : Component
{
    public float speed = 1;

    /// <summary>Where they come back, and where they leave.</summary>
    public float minY, maxY;

    /// <summary>From one child to the next.</summary>
    public float interval = 0.462f;

    public bool isMove = true;

    Node[] childs = [];

    public override void OnBegin() => childs = Node.GetChildren();

    public override void Tick()
    {
        if (!isMove || childs.Length == 0) return;
        var y = childs[0].LocalPosition.Y + speed * Clock.FrameTime;
        foreach (var child in childs)
        {
            if (y >= maxY) y -= maxY - minY;
            child.SetLocalY(y);
            y += interval;
        }
    }
}
