namespace Brambletown.Engine;

/// <summary>A shape that can be touched, met and asked for. Nothing is ever pushed by it.</summary>
public abstract class Collider : Component
{
    /// <summary>Contacts need a trigger on one side at least.</summary>
    [Setting] public bool IsTrigger { get; set; }
}
