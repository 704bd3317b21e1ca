namespace Brambletown.Game;

/// <summary>Something on the map that swings and may rest after each time, such as a sign.</summary>
public sealed class MapViewSwingObject : SwingObjectB
{
    public MapViewSwingObject() => (speed, range) = (1, 10);
}
