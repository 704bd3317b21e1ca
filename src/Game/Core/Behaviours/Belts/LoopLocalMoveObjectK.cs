namespace Brambletown.Game;

/// <summary>A <see cref="SceneryBelt"/> of single things far apart. While nothing new may come, who leaves stays at the start.</summary>
public sealed class LoopLocalMoveObjectK : SceneryBelt
{
    const float FirstGap = 0.1f, LeastGap = 5, WidestGap = 10;

    /// <summary>The children that it still carries.</summary>
    List<Node> childList = [];

    public override void OnBegin() => childList = [.. Node.GetChildren()];

    public override void ResetAllChild()
    {
        childList = [.. Node.GetChildren()];
        var x = minX - FirstGap;
        foreach (var child in childList)
        {
            child.SetX(x);
            child.Active = false;
            x -= Chance.Range(LeastGap, WidestGap);
        }
    }

    private protected override void Move(float step)
    {
        for (var i = childList.Count - 1; i >= 0; i--)
        {
            var child = childList[i];
            var x = child.Position.X + step;
            if (x >= maxX)
            {
                if (!isShow) childList.RemoveAt(i);
                x = minX;
            }
            if (isShow && x > minX) child.Active = true;
            child.SetX(x);
        }
    }
}
