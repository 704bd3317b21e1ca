namespace Brambletown.Engine;

/// <summary>
/// Marks a node as a thing of its own: the colliders here and below, down to the next body, belong together. They don't
/// meet each other, and what they touch is told to this node's components. Contacts need a body on one side at least.
/// </summary>
public sealed class Body : Component
{
    /// <summary>The nearest body at the collider's node or above it.</summary>
    internal static Body? Of(Collider collider)
    {
        var body = collider.Node.GetComponentAbove<Body>();
        while (body is { IsInside: false }) body = body.Node.Parent?.GetComponentAbove<Body>();
        return body;
    }

    /// <summary>Whether any of its colliders is in contact with that one. An end that is just being told is over already.</summary>
    public bool IsTouching(Collider other)
    {
        foreach (var collider in other.Touching)
            if (collider.Body == this) return true;
        return false;
    }

    internal override void Enter() => CheckColliders();

    internal override void Exit() => CheckColliders();

    void CheckColliders()
    {
        using var below = Rented<Collider>.List();
        Node.AddComponentsInTree(below.Items);
        foreach (var collider in below.Items)
            if (collider.IsInside) Host.Current.Contacts.Check(collider);
    }
}
