using System.Runtime.CompilerServices;
using System.Runtime.InteropServices;
using SDL;
using static SDL.SDL3;

namespace Brambletown.Engine;

/// <summary>Lets the running engine be heard. Without a sound device the game goes on in silence.</summary>
sealed unsafe class Speaker : IDisposable
{
    const int ChunkFrames = 512, FrameBytes = 2 * sizeof(float);

    readonly Host host;
    readonly float[] chunk = new float[ChunkFrames * 2];
    readonly Mixer mixer = new();
    GCHandle self;
    SDL_AudioStream* stream;
    bool isPaused;

    public Speaker(Host host)
    {
        this.host = host;
        // Without a sound card, ALSA would print a dozen lines of its own.
        if (OperatingSystem.IsLinux() && !Path.Exists("/dev/snd"))
            SDL_SetHintWithPriority(SDL_HINT_AUDIO_DRIVER, "pipewire,pulseaudio"u8, SDL_HintPriority.SDL_HINT_DEFAULT);
        // Of the usual 1,024 samples a sound server leaves 12 ms. On a busy machine, and while a place is loaded, SDL's thread is woken
        // later than that, and it crackles.
        if (OperatingSystem.IsLinux()) SDL_SetHintWithPriority(SDL_HINT_AUDIO_DEVICE_SAMPLE_FRAMES, "2048"u8, SDL_HintPriority.SDL_HINT_DEFAULT);
        self = GCHandle.Alloc(this);
        if (SDL_InitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO)) Open(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK);
        if (stream == null) Log.Info($"Nothing will be heard, as there is no sound device: {SDL_GetError()}");
    }

    /// <summary>A device was plugged in, the first one perhaps.</summary>
    public void Add(SDL_AudioDeviceID device)
    {
        // SDL follows the default device when the player chooses another. But the system may not have chosen one yet.
        Open(SDL_AUDIO_DEVICE_DEFAULT_PLAYBACK);
        Open(device);
    }

    void Open(SDL_AudioDeviceID device)
    {
        if (stream != null) return;
        var format = new SDL_AudioSpec { format = SDL_AUDIO_F32, channels = 2, freq = Mixer.Rate };
        stream = SDL_OpenAudioDeviceStream(device, &format, &Fill, GCHandle.ToIntPtr(self));
        if (stream == null) return;
        host.Mixer = mixer;
        foreach (var node in host.Roots.SelectMany(static root => root.GetTree()))
            foreach (var source in node.GetComponents<SoundSource>()) source.Sound();
        Pause(isPaused);
    }

    /// <summary>While no frames run, the engine's clock stands still, and so do all sounds.</summary>
    public void Pause(bool pause)
    {
        isPaused = pause;
        if (stream == null) return;
        if (pause) SDL_PauseAudioStreamDevice(stream);
        else SDL_ResumeAudioStreamDevice(stream);
    }

    /// <summary>SDL's thread asks for more.</summary>
    [UnmanagedCallersOnly(CallConvs = [typeof(CallConvCdecl)])]
    static void Fill(nint speaker, SDL_AudioStream* stream, int bytes, int total)
    {
        var self = (Speaker)GCHandle.FromIntPtr(speaker).Target!;
        fixed (float* samples = self.chunk)
        {
            for (var frames = (bytes + FrameBytes - 1) / FrameBytes; frames > 0; frames -= ChunkFrames)
            {
                var count = Math.Min(frames, ChunkFrames);
                self.mixer.Mix(self.chunk.AsSpan(0, count * 2));
                SDL_PutAudioStreamData(stream, (nint)samples, count * FrameBytes);
            }
        }
    }

    public void Dispose()
    {
        // Once the stream is gone, its thread calls no more.
        if (stream != null) SDL_DestroyAudioStream(stream);
        SDL_QuitSubSystem(SDL_InitFlags.SDL_INIT_AUDIO);
        self.Free();
    }
}
