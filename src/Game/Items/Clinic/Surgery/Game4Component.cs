namespace Brambletown.Game;

/// <summary>Tiles lie about. Each slips into the box that is named after it, as "Tile1" into "Tile1Box".</summary>
public class Game4Component : OperationGameComponent
{
    /// <summary>Of the tile that is held.</summary>
    Node targetTileBox = null!;

    /// <summary>Where tiles can lie.</summary>
    protected virtual (Vector2 Least, Vector2 Most) Bounds => (new(-1.5f, -2.3f), new(1.43f, 3.1f));

    public override void OnCreate()
    {
        foreach (var child in Node.Children)
            if (BoxOf(child) != null) PutInto(child, Bounds);
    }

    protected override bool Touch(Node part, Vector2 point)
    {
        if (BoxOf(part) is not { } box) return false;
        targetTileBox = box;
        return true;
    }

    protected override void Pull(Node part, Vector2 way)
    {
        if (!PullHome(part, way, targetTileBox.LocalPosition.XY, Bounds.Least, Bounds.Most)) return;
        part.GetComponent<Collider>()!.Enabled = false;
        Complete(part.Position);
    }

    Node? BoxOf(Node tile) => Node.Find(tile.Name + "Box");
}
