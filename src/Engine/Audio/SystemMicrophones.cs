/*
 * Lists the recording devices by name and opens one as an SDL stream, which gathers samples on its
 * own until the game fetches them with Read.
 */
using SDL;
using static SDL.SDL3;

namespace Brambletown.Engine;

/// <summary>The microphones that the system knows, while a <see cref="Speaker"/> keeps its sound system open.</summary>
sealed unsafe class SystemMicrophones : IMicrophones
{
    /// <summary>Whichever the player has chosen on the desktop.</summary>
    const string Chosen = "default";

    /// <summary>
    /// Asks SDL anew each time; without a device the list is empty, so even the default isn't
    /// offered.
    /// </summary>
    public IReadOnlyList<string> Names
    {
        get
        {
            var devices = Devices;
            return devices.Count > 0 ? [Chosen, .. devices.Select(static device => SDL_GetAudioDeviceName(device) ?? "")] : [];
        }
    }

    static List<SDL_AudioDeviceID> Devices
    {
        get
        {
            // SDL's array is freed on leaving, so the ids are copied out; null gives an empty
            // list.
            using var devices = SDL_GetAudioRecordingDevices();
            var list = new List<SDL_AudioDeviceID>();
            for (var i = 0; i < (devices?.Count ?? 0); i++) list.Add(devices![i]);
            return list;
        }
    }

    public IOpenMicrophone Open(string name, int rate)
    {
        // One that was pulled out since gives way to the chosen one.
        var at = name == Chosen ? -1 : Devices.FindIndex(device => SDL_GetAudioDeviceName(device) == name);
        var device = at < 0 ? SDL_AUDIO_DEVICE_DEFAULT_RECORDING : Devices[at];
        // SDL converts whatever the device delivers to 16-bit mono at this rate.
        var format = new SDL_AudioSpec { format = SDL_AUDIO_S16, channels = 1, freq = rate };
        var stream = SDL_OpenAudioDeviceStream(device, &format, null, 0);
        if (stream == null) throw new DeviceException($"The microphone doesn't open: {SDL_GetError()}");
        // SDL opens the device paused; without this no samples would arrive.
        SDL_ResumeAudioStreamDevice(stream);
        return new OpenMicrophone(stream);
    }

    sealed class OpenMicrophone(SDL_AudioStream* stream) : IOpenMicrophone
    {
        /// <summary>
        /// Doesn't wait: 200 bytes ready for a target of 320 samples give 100, and nothing ready or
        /// a failure gives 0.
        /// </summary>
        public int Read(Span<short> target)
        {
            fixed (short* samples = target)
                return Math.Max(0, SDL_GetAudioStreamData(stream, (nint)samples, target.Length * sizeof(short)) / sizeof(short));
        }

        /// <summary>
        /// Closes the device too, as it was opened together with the stream.
        /// </summary>
        public void Dispose() => SDL_DestroyAudioStream(stream);
    }
}
