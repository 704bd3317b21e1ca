namespace Brambletown.Engine;

// Where the colliders are: a grid a layer, put right when somebody asks.
sealed partial class Contacts
{
    readonly ColliderGrid?[] grids = new ColliderGrid?[Layers.Count];
    readonly List<Collider> moved = [];

    public void Add(Collider collider)
    {
        // The leg of somebody in a crowded ride touches a dozen others: no list shall grow in mid-play.
        collider.Touching.EnsureCapacity(16);
        NoteMoved(collider);
    }

    public void Remove(Collider collider)
    {
        collider.Grid?.Remove(collider.GridNumber);
        collider.Grid = null;
        Check(collider);
        // Whatever was found last would keep the whole place that it stood in.
        near.Clear();
        met.Clear();
    }

    public void NoteMoved(Collider collider)
    {
        if (collider.HasMoved) return;
        collider.HasMoved = true;
        moved.Add(collider);
    }

    void Settle()
    {
        foreach (var collider in moved)
        {
            collider.HasMoved = false;
            if (!collider.IsInside) continue;
            var grid = grids[collider.Node.Layer & Layers.Count - 1] ??= new();
            if (collider.Grid == grid) grid.Move(collider.GridNumber);
            else
            {
                collider.Grid?.Remove(collider.GridNumber);
                collider.Grid = grid;
                collider.GridNumber = grid.Add(collider);
            }
            Check(collider);
        }
        moved.Clear();
    }

    void FindNear(Rect area, Layers layers)
    {
        Settle();
        near.Clear();
        for (var layer = 0; layer < grids.Length; layer++)
            if (layers.Has(layer)) grids[layer]?.Find(area, near);
    }
}
