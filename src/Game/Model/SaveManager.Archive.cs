namespace Brambletown.Game;

// The world lies in two files, which are written in turn. So there is a whole one at every moment, whatever happens to the
// other, and a preference says which is the newer.
public sealed partial class SaveManager
{
    const string Archive = "archive_1.0", B = "b";

    /// <summary>Where the mark is missing or harmed, the file counts that was written last.</summary>
    string CurrentSuffix => Preferences.FindString(LAST_SAVE_SUFFIX) is ("" or B) and var mark ? mark
        : Files.Player.WrittenAt(Archive + B) > Files.Player.WrittenAt(Archive) ? B : "";

    string OtherSuffix => CurrentSuffix == B ? "" : B;

    /// <summary>Puts the packed world on the disk. When this has answered true, no power cut takes it away.</summary>
    public bool SaveArchive(byte[] packed)
    {
        // Another copy of the game may have begun while the folder couldn't be locked.
        if (!Files.Player.TryLock()) return false;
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
    /// it alone. One that is damaged is kept under another name. <see cref="TellTrouble"/> says why there is none.
    /// </summary>
    /// <param name="read">Throws if there is anything wrong with a file.</param>
    public T? LoadArchive<T>(Func<byte[], T> read) where T : class
    {
        foreach (var (suffix, packed) in ReadArchives() ?? [])
        {
            try
            {
                var world = read(packed);
                SaveString(LAST_SAVE_SUFFIX, suffix);
                isWorldLost = false;
                return world;
            }
            catch (Exception failure)
            {
                Log.Error($"The world in {Archive + suffix} can't be read: {failure.Message}");
                Files.Player.SetAside(Archive + suffix);
                isWorldLost = true;
            }
        }
        return null;
    }

    /// <summary>Keeps both files under other names, before a world is cleared that nobody has asked to clear. False if they can't be.</summary>
    public bool KeepArchive()
    {
        var isKept = Files.Player.KeepCopy(Archive + B) && Files.Player.KeepCopy(Archive);
        if (isKept)
        {
            isWorldLost = true;
            // They still have all their pictures.
            SaveStringList(GIVEN_UP_PIXELS_DATA, []);
        }
        else GiveUp(Trouble.CantKeep);
        return isKept;
    }

    /// <summary>Notes this version in place of another. If it can't, nobody may play: the next start would clear that play, too.</summary>
    public bool RenewVersion()
    {
        if (HasGivenUp) return false;
        gameVersion = GameConfig.GAME_VERSION;
        if (gameVersion != GameConfig.GAME_VERSION) GiveUp(Trouble.CantKeep);
        return !HasGivenUp;
    }

    /// <summary>The files that are there, the newer one first. None if one of them, or what is noted about them, can't be opened.</summary>
    List<(string Suffix, byte[] Packed)>? ReadArchives()
    {
        if (HasGivenUp) return null;
        var files = new List<(string, byte[])>();
        var areOpened = Preferences.CanOpen(LAST_SAVE_SUFFIX) && Preferences.CanOpen(GAME_VERSION);
        foreach (var suffix in (string[])[CurrentSuffix, OtherSuffix])
        {
            areOpened &= Files.Player.TryRead(Archive + suffix, out var packed);
            if (packed != null) files.Add((suffix, packed));
        }
        if (areOpened) return files;
        GiveUp(Trouble.CantOpen);
        return null;
    }

    /// <summary>Forgets the world before this one, and all pictures but those of these things.</summary>
    public void ClearArchive(HashSet<string> keptIndexes)
    {
        RemovePixelsData(index => !keptIndexes.Contains(index));
        var old = Archive + OtherSuffix;
        if (Files.Player.Exists(old)) Files.Player.Delete(old);
    }
}
