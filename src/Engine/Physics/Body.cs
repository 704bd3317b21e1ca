namespace Brambletown.Engine;

/// <summary>
/// Marks a node as a thing of its own: the colliders here and below, down to the next body, belong together. They don't
/// meet each other, and what they touch is told to this node's components. Contacts need a body on one side at least.
/// </summary>
public sealed class Body : Component;
