namespace Brambletown.Engine;

// Parents and children. A node's place among its siblings is data: it decides what is drawn over what at equal depth.
public sealed partial class Node
{
    static readonly List<Node> none = [];

    Node? parent;
    List<Node> children = none;
    int index;

    public Node? Parent => parent;

    /// <summary>The children in order. Callers that change the tree while walking take a <see cref="GetChildren"/>.</summary>
    public Listed<Node> Children => new(children);

    public int ChildCount => children.Count;

    public Node? GetChild(int at) => at >= 0 && at < children.Count ? children[at] : null;

    /// <summary>The children as they are now, in a list of their own.</summary>
    public Node[] GetChildren() => [.. children];

    /// <summary>Place among the siblings, from 0; a value beyond the last one means the end.</summary>
    public int SiblingIndex
    {
        get => index;
        set
        {
            if (stage is Stage.Doomed or Stage.Dead) return;
            var siblings = Siblings;
            value = Math.Clamp(value, 0, siblings.Count - 1);
            if (value == index) return;
            siblings.RemoveAt(index);
            siblings.Insert(value, this);
            Renumber(siblings, Math.Min(index, value));
            Host.Current.Drawing.OrderChanged(this);
        }
    }

    public void MoveToLast() => SiblingIndex = int.MaxValue;

    /// <summary>
    /// Hangs the node under another one, as its last child, or at the top of the scene. It stays as it is seen in the
    /// world, or else keeps its local values and so jumps to the same place under the new parent.
    /// </summary>
    public void SetParent(Node? to, bool keepWorld = true)
    {
        if (stage is Stage.Doomed or Stage.Dead || to is { stage: Stage.Doomed or Stage.Dead }) return;
        if (to == parent)
        {
            MoveToLast();
            return;
        }
        if (to != null && to.IsBelow(this))
        {
            Log.Warning($"{Name} can't hang under {to.Name}, which is a part of it.");
            return;
        }
        if (to != null && to.IsTemplate != IsTemplate)
        {
            Log.Warning($"{Name} can't hang under {to.Name}: one of them is a template. Copy it first.");
            return;
        }
        var (position, rotation, scale) = keepWorld ? (Position, SeenRotation, Scale) : default;
        Leave();
        Join(to);
        if (keepWorld)
        {
            Scale = scale;
            SeenRotation = rotation;
            Position = position;
        }
        Outdate(Moved.Plane | Moved.Depth);
        foreach (var component in components) component.OnHung(keepWorld);
        SpreadShown();
        Host.Current.Drawing.OrderChanged(this);
    }

    /// <summary>Is it this node, or somewhere below it?</summary>
    public bool IsBelow(Node? other)
    {
        for (var at = this; at != null; at = at.parent)
            if (at == other) return true;
        return false;
    }

    /// <summary>A child by its name, or by a path such as "Body/LeftHand". Hidden ones are found too.</summary>
    public Node? Find(string path) => Find(path.AsSpan());

    Node? Find(ReadOnlySpan<char> path)
    {
        var slash = path.IndexOf('/');
        var name = slash < 0 ? path : path[..slash];
        foreach (var child in children)
        {
            if (!name.SequenceEqual(child.Name)) continue;
            if (slash < 0) return child;
            if (child.Find(path[(slash + 1)..]) is { } found) return found;
        }
        return null;
    }

    /// <summary>The first node of that name, from this one down, depth first.</summary>
    public Node? FindInTree(string name)
    {
        if (Name == name) return this;
        foreach (var child in children)
            if (child.FindInTree(name) is { } found) return found;
        return null;
    }

    /// <summary>This node and all below it, depth first, hidden ones included.</summary>
    public List<Node> GetTree()
    {
        var all = new List<Node>();
        AddTree(all);
        return all;
    }

    /// <summary>The same into a list that the caller keeps.</summary>
    public void AddTree(List<Node> to)
    {
        to.Add(this);
        foreach (var child in children) child.AddTree(to);
    }

    /// <summary>The first node of that name anywhere in the scene.</summary>
    public static Node? FindAnywhere(string name)
    {
        foreach (var root in Host.Current.Roots)
            if (root.FindInTree(name) is { } found) return found;
        return null;
    }

    /// <summary>Below zero when this node comes before the other one in the tree.</summary>
    internal int CompareInTree(Node other)
    {
        var (a, b) = (this, other);
        int aDeep = a.Deepness, bDeep = b.Deepness;
        var difference = aDeep - bDeep;
        for (; aDeep > bDeep; aDeep--) a = a.parent!;
        for (; bDeep > aDeep; bDeep--) b = b.parent!;
        if (a == b) return difference;
        while (a.parent != b.parent) (a, b) = (a.parent!, b.parent!);
        return a.index - b.index;
    }

    int Deepness
    {
        get
        {
            var deep = 0;
            for (var at = parent; at != null; at = at.parent) deep++;
            return deep;
        }
    }

    List<Node> Siblings => parent?.children ?? (IsTemplate ? [this] : Host.Current.Roots);

    void Join(Node? to)
    {
        parent = to;
        if (to != null && to.children == none) to.children = [];
        var siblings = Siblings;
        if (to == null && IsTemplate) return;
        index = siblings.Count;
        siblings.Add(this);
    }

    void Leave()
    {
        var siblings = Siblings;
        siblings.RemoveAt(index);
        Renumber(siblings, index);
        parent = null;
        index = 0;
    }

    static void Renumber(List<Node> siblings, int from)
    {
        for (var i = from; i < siblings.Count; i++) siblings[i].index = i;
    }
}
