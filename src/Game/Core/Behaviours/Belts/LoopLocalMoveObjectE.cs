namespace Brambletown.Game;

/// <summary>Children that move to the left, each by itself; who has left the belt comes back behind the last one.</summary>
public sealed class LoopLocalMoveObjectE : Component
{
    public float speed = 1;

    /// <summary>Where they leave, and where the first child comes back.</summary>
    public float minX, maxX;

    /// <summary>So far the others come back behind the one before them.</summary>
    public float interval = 0.462f;

    public bool isMove = true;

    Node[] childs = [];

    public override void OnBegin() => childs = Node.GetChildren();

    public override void Tick()
    {
        if (!isMove) return;
        foreach (var child in childs)
        {
            var x = child.LocalPosition.X - speed * Clock.FrameTime;
            // The first keeps the way that it went too far, or a long frame would push those after it past the belt's end.
            if (x <= minX) x = child.SiblingIndex == 0 ? maxX - (minX - x) : child.Parent!.Children[child.SiblingIndex - 1].LocalPosition.X + interval;
            child.SetLocalX(x);
        }
    }
}
