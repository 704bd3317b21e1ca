/*
 * Draws the shared Swarm scene through raylib and returns the times of its frames. The pages
 * become textures once, after the window is opened, since loading them needs its graphics context;
 * then frames are drawn until Frames has enough of them.
 */
using Raylib_cs;

namespace Brambletown.Bench;

/// <summary>raylib's own batch.</summary>
static class RaylibPeer
{
    /// <summary>From clearing to the finished picture.</summary>
    public static unsafe Frames Measure(bool isGrouped)
    {
        Raylib.SetTraceLogLevel(TraceLogLevel.Error);
        Raylib.InitWindow(Swarm.Width, Swarm.Height, "raylib");
        var pages = new Texture2D[Swarm.Pages];
        for (var i = 0; i < pages.Length; i++)
        {
            fixed (byte* pixels = Swarm.PaintPage(i))
                pages[i] = Raylib.LoadTextureFromImage(new()
                {
                    Data = pixels,
                    Width = Swarm.PageSize,
                    Height = Swarm.PageSize,
                    Mipmaps = 1,
                    Format = PixelFormat.UncompressedR8G8B8A8,
                });
        }
        var frames = new Frames();
        for (var frame = 0; !frames.AreEnough; frame++)
        {
            Raylib.BeginDrawing();
            frames.Begin();
            Raylib.ClearBackground(Raylib_cs.Color.RayWhite);
            for (var i = 0; i < Swarm.Count; i++)
            {
                var (x, y) = Swarm.TexelOf(i);
                Raylib.DrawTextureRec(pages[Swarm.PageOf(i, isGrouped)], new(x, y, Swarm.Size, Swarm.Size), Swarm.PlaceOf(i, frame), Raylib_cs.Color.White);
            }
            // Raylib gathers the draws in a batch, so what is left of it has to be sent before
            // Finish, or the time would miss it. EndDrawing stays outside the time, and with it
            // the swap of buffers.
            Rlgl.DrawRenderBatchActive();
            Driver.Finish();
            frames.End();
            Raylib.EndDrawing();
        }
        Raylib.CloseWindow();
        return frames;
    }
}
