namespace Brambletown.Engine;

// Two programs that save into one folder would undo each other's work.
public sealed partial class Folder
{
    const string LockName = "lock", ProbeName = "probe";

    /// <summary>How Linux, macOS and Windows say that another program holds a file.</summary>
    static readonly int heldByAnother = OperatingSystem.IsLinux() ? 11 : OperatingSystem.IsMacOS() ? 35 : unchecked((int)0x80070020);

    FileStream? lockFile;
    bool isSealed;

    /// <summary>
    /// Takes the folder for this run; false if another program has it. What counts is that a file is held open, not that it is
    /// there, so the lock ends with the process, however that ends.
    /// </summary>
    public bool TryLock()
    {
        if (root == null || lockFile != null) return true;
        try
        {
            Directory.CreateDirectory(root);
            // For reading, which also works where nothing may be written.
            lockFile = new(PathOf(LockName), FileMode.OpenOrCreate, FileAccess.Read, FileShare.None);
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            if (failure.HResult == heldByAnother) return false;
            Log.Warning($"The folder can't be locked: {failure.Message}");
        }
        return true;
    }

    /// <summary>Finds out by writing: rights alone don't tell of a full disk.</summary>
    public bool CanBeWritten() => Write(ProbeName, [0]) && Delete(ProbeName);

    /// <summary>For the rest of the run nothing is written, moved or deleted here.</summary>
    public void Seal() => isSealed = true;

    internal void Unlock()
    {
        lockFile?.Dispose();
        lockFile = null;
    }
}
