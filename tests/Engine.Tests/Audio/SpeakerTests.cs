/*
 * Runs sound through SDL's disk audio driver, which plays into one file and records from another,
 * so that sound can be checked without hardware. Hints name the driver and the files, and are set
 * before the stage and the speaker are made, because SDL looks at them when it starts audio. Audio
 * then runs alongside the test, so both tests poll until enough has arrived and give up after 20
 * seconds.
 */
using System.Diagnostics;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Brambletown.Engine.Tests;

public class SpeakerTests
{
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void What_is_played_reaches_the_device_also_one_that_comes_later(bool comesLater)
    {
        var heard = Path.GetTempFileName();
        // With "none" SDL finds no driver of that name, so the speaker has to begin without a
        // device.
        SDL_SetHint(SDL_HINT_AUDIO_DRIVER, comesLater ? "none" : "disk");
        SDL_SetHint(SDL_HINT_AUDIO_DISK_OUTPUT_FILE, heard);
        using (var stage = new TestStage())
        using (var speaker = new Speaker(stage.Host))
        {
            var source = new Node("bell").AddComponent<SoundSource>();
            // One second of a constant 9999, so that whatever gets through leaves bytes that
            // aren't zero, which is what IsSilent looks for.
            var noise = ClipCodec.Open(ClipCodec.Encode([.. Enumerable.Repeat((short)9999, 44100)], 1, 44100));
            source.Clip = new("noise", () => noise);
            source.Play();
            if (comesLater)
            {
                // The sound is already playing here; audio starts only now, and Add hands the
                // speaker its device by hand.
                SDL_SetHint(SDL_HINT_AUDIO_DRIVER, "disk"u8);
                SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
                speaker.Add(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK);
            }
            var patience = Stopwatch.StartNew();
            while (IsSilent()) Assert.True(patience.Elapsed.TotalSeconds < 20, "nothing was heard");
        }
        File.Delete(heard);

        bool IsSilent()
        {
            Thread.Sleep(10);
            // The driver still has the file open for writing, so the reader must share it for
            // writing too.
            using var file = new FileStream(heard, FileMode.Open, FileAccess.Read, FileShare.ReadWrite);
            var bytes = new byte[file.Length];
            file.ReadExactly(bytes);
            return bytes.All(b => b == 0);
        }
    }

    [Fact]
    public void What_is_spoken_reaches_a_recording()
    {
        var (spoken, heard) = (Path.GetTempFileName(), Path.GetTempFileName());
        File.WriteAllBytes(spoken, MemoryMarshal.AsBytes<short>([.. Tones.Hum(220, seconds: 5).Select(sample => (short)(sample * short.MaxValue))]).ToArray());
        SDL_SetHint(SDL_HINT_AUDIO_DRIVER, "disk"u8);
        SDL_SetHint(SDL_HINT_AUDIO_DISK_INPUT_FILE, spoken);
        SDL_SetHint(SDL_HINT_AUDIO_DISK_OUTPUT_FILE, heard);
        using (var stage = new TestStage())
        using (new Speaker(stage.Host))
        {
            stage.Host.Microphones = new SystemMicrophones();
            foreach (var name in Microphone.Names)
            {
                var clip = Microphone.Start(name, loop: false, seconds: 0.5f, Tones.Rate);
                var patience = Stopwatch.StartNew();
                // Half a second was asked for, which is Rate / 2 frames; stopping earlier would
                // leave silence at the clip's end.
                while (Microphone.GetPosition(name) < clip.Rate / 2)
                {
                    Assert.True(patience.Elapsed.TotalSeconds < 20, "nothing was heard");
                    Thread.Sleep(10);
                }
                Microphone.End(name);
                var samples = new float[clip.Frames];
                clip.Read(samples);
                // The recording must hum between 218 and 222 Hz.
                Assert.Equal(220, Tones.PitchOf(samples), 2.0);
            }
        }
        File.Delete(spoken);
        File.Delete(heard);
    }
}
