namespace Brambletown.Engine;

// How a node goes: first out of everybody's sight, then, at the end of the frame, out of existence.
public sealed partial class Node
{
    /// <summary>Becomes a root of its own where it stands, so that its place still reads right.</summary>
    internal void Doom()
    {
        if (stage is Stage.Doomed or Stage.Dead) return;
        if (stage == Stage.Template)
        {
            if (parent != null) Leave();
            End();
            return;
        }
        var (position, rotation, scale) = (Position, Rotation, Scale);
        Leave();
        (localPosition, localAngles, localScale) = (position, localAngles with { Z = rotation }, scale);
        Outdate(Moved.Plane | Moved.Depth);
        MarkDoomed();
        Host.Current.Removals.Add(this);
    }

    void MarkDoomed()
    {
        stage = Stage.Doomed;
        shown = false;
        foreach (var component in components) component.Withdraw();
        foreach (var child in children) child.MarkDoomed();
    }

    internal void Doom(Component component)
    {
        component.Withdraw();
        // A node that is ending itself ends its components; nobody may take one out of the list meanwhile.
        if (stage is Stage.Doomed or Stage.Dead) return;
        components.Remove(component);
        if (IsTemplate) component.Finish();
        else Host.Current.Removals.Add(component);
    }

    /// <summary>The last callbacks, then every reference tests as gone.</summary>
    internal void End()
    {
        if (stage == Stage.Dead) return;
        stage = Stage.Dead;
        foreach (var component in components) component.Finish();
        // By index: a last callback may leave something here, which then goes too.
        for (var i = 0; i < children.Count; i++) children[i].End();
    }
}
