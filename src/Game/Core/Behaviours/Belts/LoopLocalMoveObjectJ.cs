namespace Brambletown.Game;

/// <summary>A <see cref="SceneryBelt"/> without gaps. What is on its children is shown only while it passes the window.</summary>
public sealed class LoopLocalMoveObjectJ : SceneryBelt
{
    /// <summary>So far a child comes back behind the one before it.</summary>
    public float interval = 0.462f;

    /// <summary>The window's left edge; its right one is the end of the belt.</summary>
    public float childShowMinX = -0.1f;

    Node[] childs = [];

    public LoopLocalMoveObjectJ() => defaultSpeed = 1;

    public override void OnBegin() => childs = Node.GetChildren();

    public override void ResetAllChild()
    {
        if (childs.Length == 0) childs = Node.GetChildren();
        for (var i = 0; i < childs.Length; i++) childs[i].SetX(minX - i * interval);
    }

    private protected override void Move(float step)
    {
        for (var i = 0; i < childs.Length; i++)
        {
            var x = childs[i].Position.X + step;
            // The last child hasn't taken this frame's step yet. Without adding it, each round would open a gap.
            if (x >= maxX) x = (i == 0 ? childs[^1].Position.X + step : childs[i - 1].Position.X) - interval;
            childs[i].SetX(x);
            SetSubChildsActive(childs[i]);
        }
    }

    void SetSubChildsActive(Node child)
    {
        foreach (var part in child.Children)
        {
            var x = part.Position.X;
            if (x > maxX || x < childShowMinX) part.Active = false;
            else if (isShow && x > childShowMinX) part.Active = true;
        }
    }
}
