namespace Brambletown.Game;

/// <summary>Two toys are cut in half. Their parts slide to and fro on rails until those of each toy meet.</summary>
public class Game5Component : OperationGameComponent
{
    static readonly Dictionary<string, Tile> tiles = new()
    {
        ["Tile1A"] = new("Tile1B", -1.33f, 1.37f),
        ["Tile1B"] = new("Tile1A", -1.8f, 1.8f),
        ["Tile2A"] = new("Tile2B", -1.42f, 1.24f),
        ["Tile2B"] = new("Tile2A", -0.9f, 3.3f),
    };

    public override void OnCreate()
    {
        foreach (var (name, tile) in tiles) Node.Find(name).SetLocalX(Chance.Range(tile.Least, tile.Most));
    }

    protected override bool Touch(Node part, Vector2 point) => tiles.ContainsKey(part.Name);

    protected override void Pull(Node part, Vector2 way)
    {
        var tile = tiles[part.Name];
        var (other, y) = (Node.Find(tile.Other)!, part.LocalPosition.Y);
        if (!PullHome(part, way, new(other.LocalPosition.X, y), new(tile.Least, y), new(tile.Most, y))) return;
        foreach (var half in new[] { part, other }) half.GetComponent<Collider>()!.Enabled = false;
        // The toy's middle, as seen from its lower half.
        var middle = part.Name.StartsWith("Tile1") ? new Vector3(0.2f, 0.8f, 0) : new Vector3(-1, 2, 0);
        Complete((part.Name.EndsWith('B') ? part : other).Position + middle);
    }

    /// <summary>The half that it belongs to, and how far it can go to both sides.</summary>
    sealed record Tile(string Other, float Least, float Most);
}
