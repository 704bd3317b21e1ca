namespace Brambletown.Engine;

/// <summary>
/// What the player can speak into. A microphone is open only from <see cref="Start"/> to <see cref="End"/>, and what it hears
/// stays in memory.
/// </summary>
public static class Microphone
{
    /// <summary>The one that the player has chosen on the desktop comes first. There may be none.</summary>
    public static IReadOnlyList<string> Names => Host.Current.Microphones?.Names ?? [];

    public static bool IsRecording(string name) => Recordings.ContainsKey(name);

    /// <summary>Opens it. The clip grows while somebody asks for the <see cref="GetPosition"/>.</summary>
    /// <param name="loop">When the time is over, it goes on over the beginning; otherwise it hears no more.</param>
    /// <exception cref="DeviceException">It can't be opened.</exception>
    public static SoundClip Start(string name, bool loop, float seconds, int rate)
    {
        End(name);
        var microphones = Host.Current.Microphones ?? throw new DeviceException("There is no microphone.");
        var recording = new Recording(microphones.Open(name, rate), loop, (int)(seconds * rate), rate);
        Recordings.Add(name, recording);
        return new(name, () => recording.Samples);
    }

    /// <summary>Where in the clip the next sample will stand.</summary>
    public static int GetPosition(string name) => Recordings.TryGetValue(name, out var recording) ? recording.Listen() : 0;

    /// <summary>Closes it. The clip then is as long as the recording, and nothing changes it any more.</summary>
    public static void End(string name)
    {
        if (!Recordings.Remove(name, out var recording)) return;
        recording.Listen();
        recording.Dispose();
    }

    static Dictionary<string, Recording> Recordings => Host.Current.Get<Running>().recordings;

    sealed class Running
    {
        public readonly Dictionary<string, Recording> recordings = [];
    }

    sealed class Recording : IDisposable
    {
        readonly IOpenMicrophone microphone;
        readonly bool loop;
        readonly short[] samples;
        int position;

        public Recording(IOpenMicrophone microphone, bool loop, int length, int rate)
        {
            (this.microphone, this.loop, samples) = (microphone, loop, new short[length]);
            Samples = new(samples, rate) { Frames = 0 };
        }

        public PlainSamples Samples { get; }

        public int Listen()
        {
            while (true)
            {
                if (loop && position == samples.Length) position = 0;
                var heard = microphone.Read(samples.AsSpan(position));
                if (heard == 0) return position;
                position += heard;
                Samples.Frames = Math.Max(Samples.Frames, position);
            }
        }

        public void Dispose() => microphone.Dispose();
    }
}

/// <summary>The microphones of this machine. Tests bring their own.</summary>
interface IMicrophones
{
    IReadOnlyList<string> Names { get; }

    IOpenMicrophone Open(string name, int rate);
}

/// <summary>Listens until it is disposed.</summary>
interface IOpenMicrophone : IDisposable
{
    /// <summary>Gives what it has heard since the last call, as far as there is room, and returns how many samples.</summary>
    int Read(Span<short> target);
}
