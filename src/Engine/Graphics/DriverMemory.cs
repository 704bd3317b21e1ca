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

    /// <summary>For a driver that works on the processor, before it is given any textures.</summary>
    public static void KeepPicturesApart()
    {
        if (OperatingSystem.IsLinux()) SetOption(LargeBlockOption, LargeBlock);
    }

    [LibraryImport("libc", EntryPoint = "mallopt")]
    private static partial int SetOption(int option, int val);
}
