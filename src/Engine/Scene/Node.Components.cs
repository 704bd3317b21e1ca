using System.Diagnostics.CodeAnalysis;

namespace Brambletown.Engine;

public sealed partial class Node
{
    static readonly List<Component> noComponents = [];

    List<Component> components = noComponents;

    public Listed<Component> Components => new(components);

    /// <summary>
    /// Adds a component and creates it. What has to be set before its <see cref="Component.OnCreate"/> is set by
    /// <paramref name="setUp"/>.
    /// </summary>
    public T AddComponent<T>(Action<T>? setUp = null) where T : Component, new()
    {
        var component = new T();
        Attach(component);
        setUp?.Invoke(component);
        component.Create();
        return component;
    }

    public Component AddComponent(Type type, Action<Component>? setUp = null)
    {
        var component = ComponentKind.Of(type).New();
        Attach(component);
        setUp?.Invoke(component);
        component.Create();
        return component;
    }

    /// <summary>The first component of that class or of one derived from it.</summary>
    public T? GetComponent<T>() where T : class
    {
        foreach (var component in components)
            if (component is T found) return found;
        return null;
    }

    public bool TryGetComponent<T>([NotNullWhen(true)] out T? found) where T : class => (found = GetComponent<T>()) != null;

    public List<T> GetComponents<T>() where T : class => [.. components.OfType<T>()];

    /// <summary>The first one here or below. Without hidden nodes, only switches below this node count.</summary>
    public T? GetComponentInTree<T>(bool withHidden = true) where T : class
    {
        if (GetComponent<T>() is { } here) return here;
        foreach (var child in children)
            if ((withHidden || child.active) && child.GetComponentInTree<T>(withHidden) is { } below) return below;
        return null;
    }

    public List<T> GetComponentsInTree<T>(bool withHidden = true) where T : class
    {
        var found = new List<T>();
        AddComponentsInTree(found, withHidden);
        return found;
    }

    /// <summary>The same into a list that the caller keeps.</summary>
    public void AddComponentsInTree<T>(List<T> to, bool withHidden = true) where T : class
    {
        foreach (var component in components)
            if (component is T found) to.Add(found);
        foreach (var child in children)
            if (withHidden || child.active) child.AddComponentsInTree(to, withHidden);
    }

    /// <summary>The nearest one at this node or above it.</summary>
    public T? GetComponentAbove<T>() where T : class
    {
        for (var at = this; at != null; at = at.parent)
            if (at.GetComponent<T>() is { } found) return found;
        return null;
    }

    void Attach(Component component)
    {
        component.Node = this;
        if (stage is Stage.Doomed or Stage.Dead)
        {
            component.Finish();
            return;
        }
        if (components == noComponents) components = [];
        components.Add(component);
    }
}
