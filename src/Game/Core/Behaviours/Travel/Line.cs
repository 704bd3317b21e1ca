namespace Brambletown.Game;

/// <summary>A string that stays taut between two nodes, wherever they go. The node's <see cref="LineRenderer"/> draws it.</summary>
public sealed class Line : Component
{
    public Node? point1, point2;

    /// <summary>In world units.</summary>
    public float width = 0.04f;

    LineRenderer? line;

    public override void OnBegin()
    {
        line = Node.GetComponent<LineRenderer>();
        line?.Width = width;
    }

    public override void LateTick()
    {
        if (line == null || !point1.IsAlive() || !point2.IsAlive()) return;
        line.SetPoint(0, point1.Position.XY);
        line.SetPoint(1, point2.Position.XY);
    }
}
