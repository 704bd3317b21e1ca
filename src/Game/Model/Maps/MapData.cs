namespace Brambletown.Game;

/// <summary>What is fixed about a place that can be walked into.</summary>
public sealed partial class MapData(int id, int sbId, float basicLight, float sunLight, float cameraX, bool isDIY)
{
    public readonly int id = id;

    /// <summary>The drawer that belongs to the place, 0 if it has none.</summary>
    public readonly int sbId = sbId;

    /// <summary>The light that is always there, and the share that the sun adds.</summary>
    public readonly float basicLight = basicLight, sunLight = sunLight;

    /// <summary>Where the camera stands on the first visit.</summary>
    public readonly float cameraX = cameraX;

    /// <summary>Whether it is a house that the player furnishes.</summary>
    public readonly bool isDIY = isDIY;

    static MapData Place(int id, float cameraX, float basicLight = 0, bool hasDrawer = true) =>
        new(id, hasDrawer ? id : 0, basicLight, 0, cameraX, isDIY: false);

    static MapData House(int id, float cameraX) => new(id, 0, 0.7f, 0, cameraX, isDIY: true);

    static MapData Plain(int id, float cameraX) => new(id, 0, 0.5f, 0, cameraX, isDIY: false);
}
