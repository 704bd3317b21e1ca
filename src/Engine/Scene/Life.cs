using System.Diagnostics.CodeAnalysis;

namespace Brambletown.Engine;

/// <summary>Whether things still exist, and how they end. Missing and destroyed are the same to all of these.</summary>
public static class Life
{
    public static bool IsAlive([NotNullWhen(true)] this Node? node) => node is { Exists: true };

    public static bool IsAlive([NotNullWhen(true)] this Component? component) => component is { Exists: true };

    /// <summary>
    /// Takes the node and all below it out of the scene now; it ends with this frame. Until then it can still be
    /// used by whoever holds it.
    /// </summary>
    public static void Destroy(this Node? node)
    {
        if (node is { Exists: true }) node.Doom();
    }

    /// <summary>Ends it within the call, for places where the next line counts what is left.</summary>
    public static void DestroyNow(this Node? node)
    {
        if (node is not { Exists: true }) return;
        node.Doom();
        node.End();
    }

    public static void Destroy(this Component? component)
    {
        if (component is { Exists: true }) component.Node.Doom(component);
    }

    public static void DestroyNow(this Component? component)
    {
        if (component is not { Exists: true }) return;
        component.Node.Doom(component);
        component.Finish();
    }
}
