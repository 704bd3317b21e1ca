namespace Brambletown.TestKit;

// The test's own voice and ears.
public partial class TestStage
{
    TestEars? ears;

    TestMicrophone Speech => field ??= new(Host);

    /// <summary>What every microphone hears from now on, each time from its beginning. After it, all is quiet.</summary>
    /// <param name="words">44,100 samples a second, from -1 to 1: see <see cref="Tones"/>.</param>
    public void Say(float[] words) => Speech.Words = words;

    /// <summary>From now on what is played can be heard, by the engine's clock. Sounds that play already stay silent.</summary>
    public void OpenEars()
    {
        ears = new();
        Host.Mixer = ears.Mixer;
    }

    /// <summary>The latest sound, of up to a second: one channel, 44,100 samples a second.</summary>
    public float[] Listen(float seconds) => ears?.Listen((int)(seconds * Tones.Rate)) ?? throw new InvalidOperationException("OpenEars comes first.");

    public bool IsMicrophoneOpen => Speech.TimesOpened > Speech.TimesClosed;

    /// <summary>As on many desktops.</summary>
    public void UnplugMicrophone() => Host.Microphones = null;

    sealed class TestEars
    {
        const int FrameLength = (int)(Tones.Rate * Frame + 0.5f);

        readonly float[] latest = new float[Tones.Rate], both = new float[FrameLength * 2];

        public Mixer Mixer { get; } = new();

        public void HearFrame()
        {
            Mixer.Mix(both);
            latest.AsSpan(FrameLength).CopyTo(latest);
            for (var i = 0; i < FrameLength; i++) latest[^(FrameLength - i)] = both[2 * i];
        }

        public float[] Listen(int samples) => latest[^samples..];
    }

    /// <summary>Hears as much as the engine's clock has gone on.</summary>
    sealed class TestMicrophone(Host host) : IMicrophones
    {
        readonly Host host = host;
        public float[] Words = [];
        public int TimesOpened, TimesClosed;

        public IReadOnlyList<string> Names => ["the test's"];

        public IOpenMicrophone Open(string name, int rate)
        {
            if (rate != Tones.Rate) throw new DeviceException($"The words have {Tones.Rate} samples a second, not {rate}.");
            TimesOpened++;
            return new Opened(this, host.Time.GameTime);
        }

        sealed class Opened(TestMicrophone microphone, double since) : IOpenMicrophone
        {
            int heard;

            public int Read(Span<short> target)
            {
                var now = (int)((microphone.host.Time.GameTime - since) * Tones.Rate);
                var count = Math.Min(target.Length, now - heard);
                for (var i = 0; i < count; i++, heard++)
                    target[i] = heard < microphone.Words.Length ? (short)(microphone.Words[heard] * short.MaxValue) : default;
                return count;
            }

            public void Dispose() => microphone.TimesClosed++;
        }
    }
}
