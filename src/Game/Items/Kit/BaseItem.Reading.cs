namespace Brambletown.Game;

// What a behaviour reads from its row, its drawing and its record. Bad data is logged once, and a default is taken.
public partial class BaseItem
{
    HashSet<string>? loggedProblems;

    /// <summary>The row's <c>scriptParams</c>, cut at commas. It allocates: read it in <see cref="Init"/>.</summary>
    protected Parameters Params => new(this, "scriptParams", itemData.scriptParams, ',');

    /// <summary>Only a picture in a screen or an entry of a menu: it makes no sound and acts on nothing in the place.</summary>
    protected internal bool IsOnlyShown => isUIObj || isDIYObj;

    /// <summary>Logs an error that begins with the item's id, once for each item and problem.</summary>
    /// <param name="problem">What was expected, in English.</param>
    /// <param name="text">What follows the id directly.</param>
    public void LogBadData(string problem, string text = "配置错误")
    {
        if ((loggedProblems ??= []).Add(problem)) Log.Error($"{itemData.id}{text} {problem}");
    }

    /// <summary>
    /// A node that the drawing must have, by its path from the model; "" is the model itself. A missing one is logged, and an
    /// empty node stands in for it.
    /// </summary>
    protected Node Child(string path)
    {
        if ((path == "" ? model : model?.Find(path)) is { } found) return found;
        LogBadData($"the model has no child \"{path}\"");
        var name = "Missing " + path.Replace('/', ' ');
        return Node.Find(name) ?? new Node(name, Node);
    }

    /// <summary>A component that such a node must have. A missing one is logged, and an empty one is added.</summary>
    protected T Child<T>(string path) where T : Component, new()
    {
        var node = Child(path);
        if (node.GetComponent<T>() is { } found) return found;
        if (node.IsBelow(model)) LogBadData($"\"{node.Name}\" has no {typeof(T).Name}");
        return node.AddComponent<T>();
    }

    /// <summary>An index from a record or a row. One that isn't among <paramref name="count"/> entries is logged, and gives 0.</summary>
    protected int CheckedIndex(int index, int count)
    {
        if (index >= 0 && index < count) return index;
        LogBadData($"the index {index} is not one of {count}");
        return 0;
    }
}
