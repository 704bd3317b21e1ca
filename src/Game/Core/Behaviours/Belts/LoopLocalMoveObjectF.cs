namespace Brambletown.Game;

/// <summary>Children that are lined up to the left of the node and move to the right; who leaves comes back at the start.</summary>
public sealed class LoopLocalMoveObjectF : Component
{
    public float speed = 1;

    /// <summary>Where they come back, and where they leave.</summary>
    public float minX, maxX;

    /// <summary>From one child to the next, at first.</summary>
    public float intervalX = 0.8f;

    Node[] childs = [];

    public override void OnBegin()
    {
        childs = Node.GetChildren();
        for (var i = 0; i < childs.Length; i++) childs[i].SetLocalX(-i * intervalX);
    }

    public override void Tick()
    {
        foreach (var child in childs)
        {
            var x = child.LocalPosition.X + speed * Clock.FrameTime;
            child.SetLocalX(x >= maxX ? x - maxX + minX : x);
        }
    }
}
