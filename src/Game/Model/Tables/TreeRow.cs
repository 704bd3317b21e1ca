namespace Brambletown.Game;

/// <summary>
/// A row that stands for a thing and hangs on the row of the thing that carries it. A root has <paramref name="none"/> for
/// its parent.
/// </summary>
public abstract class TreeRow<TRow, TIndex>(TIndex none) where TRow : TreeRow<TRow, TIndex>
{
    readonly TIndex none = none;

    public readonly List<TRow> childs = [];

    public TIndex index = none, parentIndex = none;
    public string itemId = "";

    /// <summary>Where it is, seen from its parent if it has one.</summary>
    public float x, y;

    /// <summary>The list of the parent that it is drawn in: "front", "ahead", "behind" or "back".</summary>
    public string sortType = "";

    public BaseItem.AttachType attachType;

    public bool IsRoot => EqualityComparer<TIndex>.Default.Equals(parentIndex, none);
}
