namespace Brambletown.Engine;

/// <summary>What was destroyed in this frame and is still in somebody's hands.</summary>
sealed class Removals
{
    readonly List<object> leaving = [];

    public void Add(object nodeOrComponent) => leaving.Add(nodeOrComponent);

    /// <summary>Last callbacks may destroy more: that goes too.</summary>
    public void Carry()
    {
        for (var i = 0; i < leaving.Count; i++)
        {
            if (leaving[i] is Node node) node.End();
            else ((Component)leaving[i]).Finish();
        }
        leaving.Clear();
    }
}
