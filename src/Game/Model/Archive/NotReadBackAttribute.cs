namespace Brambletown.Game;

/// <summary>
/// Keys that a behaviour writes in <c>PackData</c> though the reader drops them, as it is meant to begin anew there. Any
/// other such key fails the test over all behaviours.
/// </summary>
[AttributeUsage(AttributeTargets.Class, AllowMultiple = true)]
public sealed class NotReadBackAttribute(params string[] keys) : Attribute
{
    public string[] Keys { get; } = keys;
}
