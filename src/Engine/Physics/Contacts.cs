using System.Runtime.InteropServices;

namespace Brambletown.Engine;

/// <summary>
/// Who touches whom, told once a frame. Only colliders that have moved or changed since the last time are looked at;
/// everything that rests costs nothing.
/// </summary>
sealed partial class Contacts
{
    /// <summary>Two colliders that met or parted, the older one first, and whose bodies they were then.</summary>
    readonly record struct Change(Collider First, Collider Second, Body? FirstBody, Body? SecondBody)
    {
        public static Change Between(Collider a, Collider b) =>
            a.Serial < b.Serial ? new(a, b, a.Body, b.Body) : new(b, a, b.Body, a.Body);
    }

    readonly List<Collider> changed = [];
    readonly List<Change> exits = [];
    readonly List<Change> enters = [];
    int round;

    /// <summary>To be looked at when contacts are told next.</summary>
    public void Check(Collider collider)
    {
        if (collider.IsToCheck) return;
        collider.IsToCheck = true;
        changed.Add(collider);
    }

    /// <summary>Tells all exits, then all enters, each in the order in which the colliders were made.</summary>
    public void Report()
    {
        Settle();
        if (changed.Count == 0) return;
        foreach (var collider in changed) FindExits(collider);
        foreach (var collider in changed) FindEnters(collider);
        changed.Clear();
        // Whoever hears of a contact may change others: they are looked at next time.
        foreach (var (first, second, firstBody, secondBody) in InOrder(exits))
        {
            Tell(first, firstBody, second, static (component, other) => component.OnContactExit(other));
            Tell(second, secondBody, first, static (component, other) => component.OnContactExit(other));
        }
        foreach (var (first, second, firstBody, secondBody) in InOrder(enters))
        {
            // Hidden or destroyed by somebody who heard of another contact: this one has never been.
            if (!first.IsInside || !second.IsInside) continue;
            first.Touching.Add(second);
            second.Touching.Add(first);
            Tell(first, firstBody, second, static (component, other) => component.OnContactEnter(other));
            Tell(second, secondBody, first, static (component, other) => component.OnContactEnter(other));
        }
        exits.Clear();
        enters.Clear();
    }

    void FindExits(Collider collider)
    {
        var body = collider.IsInside ? Body.Of(collider) : null;
        var startsAnew = !collider.IsInside || collider.IsNewTrigger || body != collider.Body;
        var touching = collider.Touching;
        for (var i = touching.Count - 1; i >= 0; i--)
        {
            var other = touching[i];
            if (!startsAnew && (collider.IsTrigger || other.IsTrigger) && collider.Shape.Overlaps(other.Shape)) continue;
            exits.Add(Change.Between(collider, other));
            touching.RemoveAt(i);
            other.Touching.Remove(collider);
        }
        collider.Body = body;
        collider.IsNewTrigger = false;
    }

    void FindEnters(Collider collider)
    {
        collider.IsToCheck = false;
        if (!collider.IsInside) return;
        round++;
        collider.FoundIn = round;
        foreach (var known in collider.Touching) known.FoundIn = round;
        FindNear(collider.Bounds, Layers.All);
        foreach (var other in near)
        {
            // Of two that have changed, the second one finds the pair. Equal bodies: the same one, or none at all.
            if (other.FoundIn == round || other.IsToCheck || other.Body == collider.Body) continue;
            if ((collider.IsTrigger || other.IsTrigger) && collider.Shape.Overlaps(other.Shape))
                enters.Add(Change.Between(collider, other));
        }
    }

    static Span<Change> InOrder(List<Change> changes)
    {
        var span = CollectionsMarshal.AsSpan(changes);
        span.Sort(static (a, b) => a.First != b.First
            ? a.First.Serial.CompareTo(b.First.Serial)
            : a.Second.Serial.CompareTo(b.Second.Serial));
        return span;
    }

    static void Tell(Collider collider, Body? body, Collider other, Action<Component, Collider> callback)
    {
        Tell(collider.Node, other, callback);
        if (body != null && body.Node != collider.Node) Tell(body.Node, other, callback);
    }

    static void Tell(Node node, Collider other, Action<Component, Collider> callback)
    {
        // A list of their own: whoever hears of it may add or remove components.
        using var hearing = Rented<Component>.List();
        for (var i = 0; i < node.Components.Count; i++)
            if (node.Components[i].Kind.HearsContacts) hearing.Items.Add(node.Components[i]);
        foreach (var component in hearing.Items)
            if (component.IsInside) component.Call(callback, other);
    }
}
