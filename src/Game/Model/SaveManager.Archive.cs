namespace Brambletown.Game;

// The world lies in two files, which are written in turn. So there is a whole one at every moment, whatever happens to the
// other, and a preference says which is the newer.
public sealed partial class SaveManager
{
    const string Archive = "archive_1.0", B = "b";

    string CurrentSuffix => GetString(LAST_SAVE_SUFFIX) == B ? B : "";

    string OtherSuffix => CurrentSuffix == B ? "" : B;

    /// <summary>Puts the packed world on the disk. When this has answered true, no power cut takes it away.</summary>
    public bool SaveArchive(byte[] packed)
    {
        var next = OtherSuffix;
        // The mark may point to a file that is gone. Then the other one is all there is.
        if (!Files.Player.Exists(Archive + CurrentSuffix) && Files.Player.Exists(Archive + next)) next = CurrentSuffix;
        if (Files.Player.Write(Archive + next, packed))
        {
            SaveString(LAST_SAVE_SUFFIX, next);
            if (CurrentSuffix == next) return true;
        }
        Log.Error($"保存数据时发生异常：{Archive}{next} (the world could not be saved)");
        return false;
    }

    /// <summary>
    /// The newest world that can be read, or null. Its file counts as the newest from now on, so that the next save leaves
    /// it alone. One that can't be read is kept under another name, and if no other is left, the player is told.
    /// </summary>
    /// <param name="read">Throws if there is anything wrong with a file.</param>
    public T? LoadArchive<T>(Func<byte[], T> read) where T : class
    {
        var isDamaged = false;
        foreach (var suffix in (string[])[CurrentSuffix, OtherSuffix])
        {
            var name = Archive + suffix;
            try
            {
                if (Files.Player.Read(name) is { } packed)
                {
                    var world = read(packed);
                    SaveString(LAST_SAVE_SUFFIX, suffix);
                    return world;
                }
            }
            catch (Exception failure)
            {
                Log.Error($"The world in {name} can't be read: {failure.Message}");
                isDamaged = true;
            }
            Files.Player.SetAside(name);
        }
        if (isDamaged) GlobalEventSystem.Fire(new(GameEvent.OC_MESSAGE_VIEW, new object[] { true, (int)MessageView.Type.WorldDamaged }));
        return null;
    }

    /// <summary>Forgets the world before this one, and all pictures but those of these things.</summary>
    public void ClearArchive(HashSet<string> keptIndexes)
    {
        RemovePixelsDataExcept(keptIndexes);
        var old = Archive + OtherSuffix;
        if (Files.Player.Exists(old)) Files.Player.Delete(old);
    }
}
