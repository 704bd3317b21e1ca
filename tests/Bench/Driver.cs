using System.Runtime.InteropServices;

namespace Brambletown.Bench;

/// <summary>The graphics driver, asked in the same way whoever has made the current context.</summary>
static unsafe class Driver
{
    static readonly string library = OperatingSystem.IsWindows() ? "opengl32"
        : OperatingSystem.IsMacOS() ? "/System/Library/Frameworks/OpenGL.framework/OpenGL"
        : "libGL.so.1";

    static readonly nint finish = NativeLibrary.GetExport(NativeLibrary.Load(library), "glFinish");

    /// <summary>Returns when the picture is finished. Without it the clock stops while the driver's threads still paint.</summary>
    public static void Finish() => ((delegate* unmanaged<void>)finish)();
}
