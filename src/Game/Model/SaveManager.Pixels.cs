namespace Brambletown.Game;

// What was painted and photographed, by the index of the thing that shows it. Pictures are large and change rarely, so they
// aren't written again with the world.
public sealed partial class SaveManager
{
    public const string PIXELS_DATA = "pixelsData";
    public const string PIXELS_DATA_INDEXS = "pixelsDataIndexs";

    /// <summary>Empty if there is none.</summary>
    public string GetPixelsData(string index) => GetString(PIXELS_DATA + index);

    public void SavePixelsData(string index, string pixels)
    {
        // Listed first: a picture that no list knows would never be cleared away.
        var indexes = GetStringList(PIXELS_DATA_INDEXS);
        if (!indexes.Contains(index)) SaveStringList(PIXELS_DATA_INDEXS, [.. indexes, index]);
        SaveString(PIXELS_DATA + index, pixels);
    }

    /// <summary>Makes room for a new picture in place of one that can't be read. That one is kept under another name.</summary>
    public void SetPixelsDataAside(string index) => Preferences.SetAside(PIXELS_DATA + index);

    public void RemovePixelsData(string index)
    {
        Preferences.Delete(PIXELS_DATA + index);
        var indexes = GetStringList(PIXELS_DATA_INDEXS);
        if (indexes.Remove(index)) SaveStringList(PIXELS_DATA_INDEXS, indexes);
    }

    /// <summary>Those of all things whose indexes are meant.</summary>
    public void RemovePixelsData(Func<string, bool> isMeant)
    {
        foreach (var index in GetStringList(PIXELS_DATA_INDEXS))
            if (isMeant(index)) RemovePixelsData(index);
    }
}
