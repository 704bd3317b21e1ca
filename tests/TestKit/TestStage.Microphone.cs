namespace Brambletown.TestKit;

// The test's own voice.
public partial class TestStage
{
    TestMicrophone Speech => field ??= new(Host);

    /// <summary>What every microphone hears from now on, each time from its beginning. After it, all is quiet.</summary>
    /// <param name="words">44,100 samples a second, from -1 to 1: see <see cref="Tones"/>.</param>
    public void Say(float[] words) => Speech.Words = words;

    public bool IsMicrophoneOpen => Speech.TimesOpened > Speech.TimesClosed;

    /// <summary>As on many desktops.</summary>
    public void UnplugMicrophone() => Host.Microphones = null;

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
