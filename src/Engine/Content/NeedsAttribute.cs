using System.Reflection;

namespace Brambletown.Engine;

/// <summary>
/// The nodes without which a component can't work, by their paths from its own: <c>[Needs("Up", "Front/Door")]</c>. The
/// content builder tells when a drawing lacks one.
/// </summary>
[AttributeUsage(AttributeTargets.Class, AllowMultiple = true)]
public sealed class NeedsAttribute(params string[] paths) : Attribute
{
    /// <summary>What a class needs, with what its base classes need.</summary>
    public static IEnumerable<string> Of(Type component) =>
        component.GetCustomAttributes<NeedsAttribute>(inherit: true).SelectMany(needs => needs.Paths);

    string[] Paths { get; } = paths;
}
