namespace Brambletown.Game;

/// <summary>The same on a wider and lower table.</summary>
public class Game8Component : Game4Component
{
    protected override (Vector2 Least, Vector2 Most) Bounds => (new(-2.2f, -1.82f), new(2.1f, 2.59f));
}
