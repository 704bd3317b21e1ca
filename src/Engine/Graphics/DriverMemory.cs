using System.Runtime.InteropServices;

namespace Brambletown.Engine;

/// <summary>
/// Without a graphics card, pictures lie in the program's own memory. The C library would soon put them among the small things
/// there, and each that goes would leave a gap: after some sixty places, half a gigabyte of them.
/// </summary>
static partial class DriverMemory
{
    /// <summary>From so many bytes on, a block is asked of the system alone, and goes back to it at once.</summary>
    const int LargeBlock = 1 << 20;

    /// <summary>M_MMAP_THRESHOLD. Left alone, it grows up to 32 MB, with the blocks that are given back.</summary>
    const int LargeBlockOption = -3;

    /// <summary>
    /// M_TRIM_THRESHOLD, in bytes. With the other one set, the C library would give back what each frame has needed, and the next
    /// frame would ask for it again: that took a third of the time of a picture of 5,000 sprites.
    /// </summary>
    const int KeptOption = -1, Kept = 16 << 20;

    /// <summary>For a driver that works on the processor, before it is given any textures.</summary>
    public static void KeepPicturesApart()
    {
        if (!OperatingSystem.IsLinux()) return;
        SetOption(LargeBlockOption, LargeBlock);
        SetOption(KeptOption, Kept);
    }

    [LibraryImport("libc", EntryPoint = "mallopt")]
    private static partial int SetOption(int option, int val);
}
