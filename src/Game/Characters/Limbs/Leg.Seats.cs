namespace Brambletown.Game;

// The seats that a leg touches while its owner is carried: it bends over them.
public sealed partial class Leg
{
    public readonly List<BaseItem> targetList = [];

    public void AddTargetItem(BaseItem item)
    {
        if (!targetList.Contains(item)) targetList.Add(item);
    }

    public void RemoveTargetItem(BaseItem item) => targetList.Remove(item);

    /// <summary>The nearest to the viewer first; at the same depth, the one that was touched first.</summary>
    public void SortTargetList() => targetList.StableSort(static (a, b) => a.Node.Depth.CompareTo(b.Node.Depth));

    /// <summary>Bends over a seat, if it does nothing else.</summary>
    public void ChangeToReadyToSit()
    {
        if (state == State.Default) ChangeState(State.ReadyToSit);
    }

    public void ChangeToDefault()
    {
        if (state == State.ReadyToSit) ChangeState(State.Default);
    }
}
