namespace Brambletown.Game;

// What was painted and photographed, by the index of the thing that shows it. Pictures are large and change rarely, so they
// aren't written again with the world.
public sealed partial class SaveManager
{
    public const string PIXELS_DATA = "pixelsData";
    public const string PIXELS_DATA_INDEXS = "pixelsDataIndexs";
    const string GIVEN_UP_PIXELS_DATA = "givenUpPixelsData";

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

    /// <summary>
    /// Those things are gone. Their pictures go only with the save after that, as a power cut would bring the things back. The list is
    /// stored, or one right after that save would leave the pictures behind for good.
    /// </summary>
    public void GiveUpPixelsData(Func<string, bool> isMeant)
    {
        var givenUp = GetStringList(GIVEN_UP_PIXELS_DATA);
        var more = GetStringList(PIXELS_DATA_INDEXS).FindAll(index => isMeant(index) && !givenUp.Contains(index));
        if (more.Count > 0) SaveStringList(GIVEN_UP_PIXELS_DATA, [.. givenUp, .. more]);
    }

    /// <summary>The world is written. What is in it all the same has come back, or was turned into something else, and stays in the list.</summary>
    /// <param name="indexes">Of all that is in it.</param>
    public void RemoveGivenUpPixelsData(IEnumerable<string> indexes)
    {
        var givenUp = GetStringList(GIVEN_UP_PIXELS_DATA);
        if (givenUp.Count == 0) return;
        var kept = indexes.Intersect(givenUp).ToList();
        RemovePixelsData(index => givenUp.Contains(index) && !kept.Contains(index));
        SaveStringList(GIVEN_UP_PIXELS_DATA, kept);
    }

    /// <summary>Those of all things whose indexes are meant.</summary>
    public void RemovePixelsData(Func<string, bool> isMeant)
    {
        foreach (var index in GetStringList(PIXELS_DATA_INDEXS))
            if (isMeant(index)) RemovePixelsData(index);
    }
}
