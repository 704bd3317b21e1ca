using System.Diagnostics;
using static SDL.SDL3;

namespace Brambletown.Engine.Tests;

public class SpeakerTests
{
    [Fact]
    public void What_is_played_reaches_the_device()
    {
        var heard = Path.GetTempFileName();
        SDL_SetHint(SDL_HINT_AUDIO_DRIVER, "disk"u8);
        SDL_SetHint(SDL_HINT_AUDIO_DISK_OUTPUT_FILE, heard);
        using (var stage = new TestStage())
        using (new Speaker(stage.Host))
        {
            var source = new Node("bell").AddComponent<SoundSource>();
            var noise = ClipCodec.Open(ClipCodec.Encode([.. Enumerable.Repeat((short)9999, 44100)], 1, 44100));
            source.Clip = new("noise", () => noise);
            source.Play();
            var patience = Stopwatch.StartNew();
            while (IsSilent()) Assert.True(patience.Elapsed.TotalSeconds < 20, "nothing was heard");
        }
        File.Delete(heard);

        bool IsSilent()
        {
            Thread.Sleep(10);
            using var file = new FileStream(heard, FileMode.Open, FileAccess.Read, FileShare.ReadWrite);
            var bytes = new byte[file.Length];
            file.ReadExactly(bytes);
            return bytes.All(b => b == 0);
        }
    }
}
