namespace Brambletown.Game;

/// <summary>Something that runs along one line after the other, each below a parent of its own: now before a house, now behind it.</summary>
public sealed class LoopLocalMoveObjectD : Component
{
    public Node?[] parents = [];

    /// <summary>The ends of each line, in its parent's units.</summary>
    public Vector2[] startPoints = [], endPoints = [];

    /// <summary>Lines in a second, for each.</summary>
    public float[] speeds = [];

    int curIndex;
    float timer;

    /// <summary>The lines of which all is known.</summary>
    int Count => Math.Min(Math.Min(parents.Length, speeds.Length), Math.Min(startPoints.Length, endPoints.Length));

    public override void OnBegin()
    {
        if (Count > 0) SetIndex(0);
    }

    public override void Tick()
    {
        if (Count == 0) return;
        timer += Clock.FrameTime * speeds[curIndex];
        if (timer >= 1) SetIndex(curIndex + 1);
        else Node.LocalPosition = new(Vector2.Lerp(startPoints[curIndex], endPoints[curIndex], MathF.Max(timer, 0)));
    }

    void SetIndex(int val)
    {
        (curIndex, timer) = (val % Count, 0);
        if (parents[curIndex] is { } parent && parent != Node.Parent) Node.SetParent(parent);
        Node.LocalPosition = new(startPoints[curIndex]);
    }
}
