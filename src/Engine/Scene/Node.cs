namespace Brambletown.Engine;

/// <summary>
/// A thing in the tree: a name, a place, children, and components that give it a look and a behaviour.
/// A resting node costs nothing: its place in the world is worked out when somebody asks.
/// </summary>
public sealed partial class Node
{
    enum Stage : byte
    {
        /// <summary>Lies in a bundle and is only read and copied from.</summary>
        Template,
        Live,
        /// <summary>Out of the tree, but still usable until the frame removes it.</summary>
        Doomed,
        Dead,
    }

    Stage stage;
    bool active = true;
    bool shown;
    int layer;

    /// <summary>A new node, last below its parent or at the top of the scene.</summary>
    public Node(string name, Node? parent = null) : this(name, Stage.Live)
    {
        if (parent is { stage: Stage.Template }) stage = Stage.Template;
        Join(parent);
        shown = ShouldBeShown;
    }

    Node(string name, Stage stage)
    {
        Name = name;
        this.stage = stage;
    }

    /// <summary>A node outside every scene: it gets no callbacks and is not drawn, but can be read and copied.</summary>
    public static Node NewTemplate(string name) => new(name, Stage.Template);

    public string Name { get; set; }

    public bool IsTemplate => stage == Stage.Template;

    /// <summary>False once the frame has removed the node; use the extension <c>IsAlive()</c>, which takes null too.</summary>
    internal bool Exists => stage != Stage.Dead;

    /// <summary>The number that queries and cameras choose by, 0 to 31.</summary>
    public int Layer
    {
        get => layer;
        set
        {
            if (layer == value) return;
            layer = value;
            foreach (var component in components) component.OnMoved(Moved.Layer);
        }
    }

    /// <summary>The node's own switch. Whether it can be seen depends on its parents too: <see cref="IsShown"/>.</summary>
    public bool Active
    {
        get => active;
        set
        {
            if (active == value || stage == Stage.Dead) return;
            active = value;
            SpreadShown();
        }
    }

    /// <summary>Active, like everything above it.</summary>
    public bool IsShown => shown;

    bool ShouldBeShown => stage == Stage.Live && active && (parent?.shown ?? true);

    /// <summary>Tells the tree below that it has come into view or gone out of it.</summary>
    void SpreadShown()
    {
        if (shown == ShouldBeShown) return;
        using var changed = Rented<Component>.List();
        SpreadShown(changed.Items);
        foreach (var component in changed.Items) component.Refresh();
    }

    void SpreadShown(List<Component> changed)
    {
        shown = !shown;
        changed.AddRange(components);
        foreach (var child in children)
            if (child.active) child.SpreadShown(changed);
    }

    public override string ToString() => Name;
}
