namespace Brambletown.Game;

/// <summary>Hides what is out of view, such as a block of the town, so that nothing in it moves or is looked through for every frame.</summary>
public sealed class MapViewVisibleCheck : Component
{
    /// <summary>Not the node itself, nor one around it: what is hidden doesn't come back on its own.</summary>
    public Node?[] targetObjs = [];

    /// <summary>The edges of all that may ever be seen of them.</summary>
    public Node? leftBoard, rightBoard;

    bool visible = true;

    public override void Tick()
    {
        if (!leftBoard.IsAlive() || !rightBoard.IsAlive()) return;
        var end = CameraManager.Instance.wSize;
        SetVisible(leftBoard.Position.X <= end && rightBoard.Position.X >= -end);
    }

    void SetVisible(bool val)
    {
        if (visible == val) return;
        visible = val;
        foreach (var target in targetObjs) target.SetObjectActive(val);
    }
}
