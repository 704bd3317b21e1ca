/*
 * Gives the pouring tests one test place, cups that start empty, and short ways to read an item's
 * water, sound and colours. The vessel is held through the place, and the derived class runs the
 * time itself before it checks anything.
 */
namespace Brambletown.Game.Tests;

/// <summary>What the tests of dispensers, taps and kettles share.</summary>
public abstract class PouringTests : IDisposable
{
    protected readonly TestPlace place = new();

    public void Dispose()
    {
        place.Dispose();
        GC.SuppressFinalize(this);
    }

    protected static Node Part(BaseItem item, string path) => item.model!.Find(path)!;

    protected static bool Runs(BaseItem source) => Part(source, "Water").Active;

    /// <summary>
    /// Gives null when the item has no player, no source or no clip, so silence can be compared
    /// like a name.
    /// </summary>
    protected static string? Hums(BaseItem item) => item.audioPlayer?.source?.Clip?.Name;

    protected static Color ColorOf(BaseItem item, string path) => Part(item, path).GetComponent<SpriteRenderer>()!.Color;

    protected CupItem AddEmptyCup(float x, string id = "cup")
    {
        var cup = place.Add<CupItem>(id, x);
        cup.SetFillAmount(0);
        return cup;
    }

    protected void HoldUnder(BaseItem vessel, BaseItem source, int finger = 0)
    {
        // The vessel goes 0.2 below the outlet, wherever the source stands.
        var outlet = Part(source, "WaterOutlet").Position;
        place.Hold(vessel, outlet.X, outlet.Y - 0.2f, finger);
    }

    /// <summary>Saves and loads the room, and gives the item that has come back.</summary>
    protected T Reloaded<T>(T item) where T : BaseItem => place.Reload(item);
}
