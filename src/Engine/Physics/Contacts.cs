namespace Brambletown.Engine;

/// <summary>Who touches whom, told once a frame.</summary>
sealed partial class Contacts
{
    readonly List<Collider> all = [];

    public void Add(Collider collider) => all.Add(collider);

    public void Remove(Collider collider) => all.Remove(collider);

    public void Report() { }

    void FindNear(Rect area, Layers layers)
    {
        near.Clear();
        foreach (var collider in all)
            if (layers.Has(collider.Node.Layer) && collider.Bounds.Overlaps(area)) near.Add(collider);
    }
}
