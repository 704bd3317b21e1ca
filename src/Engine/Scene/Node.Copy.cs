namespace Brambletown.Engine;

// Copies of templates and of live things: the tree with its components and settings, without handlers and motions.
public sealed partial class Node
{
    /// <summary>
    /// A live copy of this node with all below it, last under <paramref name="under"/> or at the top of the scene,
    /// with the same local place. A copy of a hidden node starts hidden.
    /// </summary>
    public Node Copy(Node? under = null)
    {
        var map = new CopyMap();
        var copy = CopyTree(map, under is { IsTemplate: true } ? Stage.Template : Stage.Live);
        CopySettings(map);
        copy.Join(under);
        copy.SetShownBelow();
        using var made = Rented<Component>.List();
        copy.AddComponentsInTree(made.Items);
        foreach (var component in made.Items) component.Create();
        return copy;
    }

    Node CopyTree(CopyMap map, Stage stage)
    {
        var copy = new Node(Name, stage)
        {
            active = active,
            layer = layer,
            localPosition = localPosition,
            localAngles = localAngles,
            localScale = localScale,
        };
        map.Add(this, copy);
        if (components.Count > 0)
        {
            copy.components = new(components.Count);
            foreach (var component in components)
            {
                var twin = component.Kind.New();
                twin.Node = copy;
                twin.Enabled = component.Enabled;
                map.Add(component, twin);
                copy.components.Add(twin);
            }
        }
        if (children.Count > 0)
        {
            copy.children = new(children.Count);
            foreach (var child in children)
            {
                var twin = child.CopyTree(map, stage);
                twin.parent = copy;
                twin.index = copy.children.Count;
                copy.children.Add(twin);
            }
        }
        return copy;
    }

    void CopySettings(CopyMap map)
    {
        foreach (var component in components) component.Kind.CopySettings(component, map.Of(component)!, map);
        foreach (var child in children) child.CopySettings(map);
    }

    void SetShownBelow()
    {
        shown = ShouldBeShown;
        foreach (var child in children) child.SetShownBelow();
    }
}
