/*
 * Lets voice items record a hummed tone from a simulated microphone and measures the pitch and
 * loudness of what the place then plays. The constructor grants permission, opens the ears of the
 * place and has 220 Hz hummed for two seconds. Tests change that where needed, start a take
 * through Record and let time run. While a take runs all other sound is muted, and afterwards the
 * altered voice is played back. Interrupted takes, refused permission, a missing or occupied
 * microphone and rivalling recorders are covered too.
 */
namespace Brambletown.Game.Tests;

public sealed class VoiceTests : IDisposable
{
    const string Recorder = "musichouserecorder", Changer = "televisionstudiovoicechanger";

    readonly Outside outside = new() { microphone = Permission.Granted };
    readonly TestPlace place;

    public VoiceTests()
    {
        place = new(services: outside.Services);
        place.OpenEars();
        place.Say(Tones.Hum(220, seconds: 2));
    }

    /// <summary>
    /// The place runs on the services of outside, so it is disposed before them.
    /// </summary>
    public void Dispose()
    {
        place.Dispose();
        outside.Dispose();
    }

    /// <summary>Taps a recorder, or a part of a machine.</summary>
    VoiceItem Record(VoiceItem item, string? button = null)
    {
        place.Tap(button == null ? item.Node : item.model!.Find(button)!);
        // Two frames pass so that the tap has taken effect when the caller looks at isRecord.
        place.Run(frames: 2);
        return item;
    }

    /// <summary>
    /// Each call adds a new recorder at the same spot, so a test that loops gets a fresh one every
    /// time.
    /// </summary>
    VoiceItem Record(string id = Recorder) => Record(place.Add<VoiceItem>(id, x: 5));

    /// <summary>
    /// The pitch is in hertz, and so is the tolerance. The wait puts the measured 0.4 seconds
    /// inside the answer and clear of its beginning.
    /// </summary>
    void IsHeardAgain(float pitch, float within = 3)
    {
        place.Run(seconds: 0.9f);
        Assert.Equal(pitch, Tones.PitchOf(place.Listen(seconds: 0.4f)), within);
    }

    [Fact]
    public void A_recorder_listens_while_all_else_is_mute_and_says_it_back_deeper()
    {
        var bell = AudioManager.Instance.CreateAudioPlayer(null, is3DAudio: false, range: 0);
        AudioManager.Instance.PlayAudio("sound_wind_bell", isLoop: true, bell);
        place.Run(seconds: 1);
        // The bell must be heard first, or the silence measured during the take would prove
        // nothing.
        Assert.NotEqual(0, Tones.LoudnessOf(place.Listen(seconds: 1)));
        var recorder = Record();
        Assert.True(recorder.isRecord && place.IsMicrophoneOpen);
        place.Run(seconds: 1.1f);
        Assert.Equal(0, Tones.LoudnessOf(place.Listen(seconds: 1)));
        // Stopped before the answer comes, so that the bell can't disturb the measured pitch.
        AudioManager.Instance.StopAudio(bell);
        place.Run(seconds: 2);
        Assert.False(recorder.isRecord || place.IsMicrophoneOpen || recorder.model!.Find("Light")!.Active);
        IsHeardAgain(220 * 0.9f);
    }

    [Fact]
    public void It_waits_for_the_speaker_to_begin_and_to_think_but_no_longer_than_ten_seconds()
    {
        // A take lasts at least three seconds, so 1.5 seconds of humming also give 3. Otherwise it
        // ends one second after the last sound: 1.5 + 0.9 + 1.5 is 3.9, which makes 4.9, and the
        // pause of 0.9 is too short to end it. Twenty seconds of humming are cut off at ten.
        var (word, pause) = (Tones.Hum(220, seconds: 1.5f), new float[(int)(0.9f * Tones.Rate)]);
        foreach (var (words, lasts) in new (float[], float)[] { ([], 3), (word, 3), ([.. word, .. pause, .. word], 4.9f), (Tones.Hum(220, seconds: 20), 10) })
        {
            place.Say(words);
            var recorder = Record();
            var blinks = 0;
            for (var time = 0f; recorder.isRecord; time += TestStage.Frame)
            {
                // Also keeps the loop from running on forever if the take doesn't end.
                Assert.InRange(time, 0, lasts + 0.1f);
                var wasLit = recorder.model!.Find("Light")!.Active;
                place.Run(frames: 1);
                if (recorder.model!.Find("Light")!.Active != wasLit) blinks++;
                if (!recorder.isRecord) Assert.Equal(lasts, time, 0.1f);
            }
            // The light changes every 0.15 seconds, so a take of three seconds gives about 20
            // changes.
            Assert.Equal(lasts / 0.15f, blinks, 2.0);
            place.Scene.RemoveItem(recorder, removeRelationship: true);
            place.Run(frames: 2);
        }
    }

    [Theory]
    [InlineData("", false)]
    [InlineData("1,2", true)]
    [InlineData("2", false)]
    [InlineData("3", true)]
    public void Its_row_says_what_becomes_of_the_voice(string effect, bool ringsOn)
    {
        // The row is changed before the recorder is added, so that the new item is made with this
        // effect.
        SceneModel.Instance.GetItemData(Recorder)!.scriptParams = effect;
        place.Say(Tones.Hum(220, seconds: 20));
        Record();
        // The take is cut off at ten seconds, so five seconds of the answer have been played by
        // now.
        place.Run(seconds: 15);
        Assert.Equal(220 * 0.9f, Tones.PitchOf(place.Listen(seconds: 0.5f)), 2.0);
        Assert.InRange(Tones.LoudnessOf(place.Listen(seconds: 0.5f)), 0.2f, 0.8f);
        // Ten seconds slowed to 0.9 last about 11.1. Five of them are over, so this run stops 0.3
        // seconds after the voice has ended, and the second examined next contains that end. A
        // voice that broke off abruptly would show there as a steep step between samples.
        place.Run(seconds: 10 / 0.9f - 5 + 0.3f);
        Assert.InRange(Tones.SteepestStep(place.Listen(seconds: 1)), 0.005f, effect == "2" ? 0.2f : 0.02f);
        // By now the voice itself is over, so what is still heard is the effect ringing on.
        Assert.Equal(ringsOn, Tones.LoudnessOf(place.Listen(seconds: 0.1f)) > 0);
        place.Run(seconds: 3);
        Assert.Equal(0, Tones.LoudnessOf(place.Listen(seconds: 0.1f)));
    }

    public enum End { Hidden, Removed, PlaceLeft, Minimised }

    [Theory]
    [InlineData(End.Hidden)]
    [InlineData(End.Removed)]
    [InlineData(End.PlaceLeft)]
    [InlineData(End.Minimised)]
    public void A_take_that_is_interrupted_is_forgotten_and_the_sound_is_on_again(End end)
    {
        // A take needs at least three seconds, so after one more second it is surely still running
        // when it is interrupted.
        var recorder = Record();
        place.Run(seconds: 1);
        switch (end)
        {
            case End.Hidden: recorder.SetVisible(false); break;
            case End.Removed: place.Scene.RemoveItem(recorder, removeRelationship: true); break;
            case End.PlaceLeft: place.Enter(TestPlace.BareRoom); break;
            case End.Minimised: place.Host.Callbacks.AppPause(true); break;
        }
        place.Run(frames: 2);
        Assert.False(place.IsMicrophoneOpen);
        // Four seconds are longer than the rest of the take and would have brought an answer, had
        // it not been dropped.
        place.Run(seconds: 4);
        Assert.Equal(0, place.TimesHeard("changedClip"));
        AudioManager.Instance.PlaySound("sound_wind_bell");
        place.Run(seconds: 0.2f);
        Assert.NotEqual(0, Tones.LoudnessOf(place.Listen(seconds: 0.1f)));
    }

    [Fact]
    public void Without_permission_or_a_microphone_nothing_happens()
    {
        foreach (var answer in new[] { Permission.Refused, Permission.RefusedForNow })
        {
            outside.microphone = answer;
            Assert.False(Record().isRecord || place.IsMicrophoneOpen);
        }
        outside.microphone = Permission.Granted;
        // Permission is granted again, so the missing device alone is the reason here.
        place.UnplugMicrophone();
        Assert.False(Record().isRecord);
        Assert.DoesNotContain(place.Logged, static line => line.Level > LogLevel.Info);
    }

    /// <summary>
    /// Lists a device and throws when it is opened, so the failure comes only after the recorder
    /// has found a microphone.
    /// </summary>
    sealed class TakenMicrophone : IMicrophones
    {
        public IReadOnlyList<string> Names => ["taken"];

        public IOpenMicrophone Open(string name, int rate) => throw new DeviceException("Another program has it.");
    }

    [Fact]
    public void A_microphone_that_doesnt_open_leaves_the_sound_on()
    {
        place.Host.Microphones = new TakenMicrophone();
        var recorder = Record();
        // The failed start must leave nothing half done: no take, no light and no muted sound.
        Assert.False(recorder.isRecord || recorder.model!.Find("Light")!.Active || AudioManager.Instance.IsMuted);
        Assert.Contains(place.Logged, static line => line.Message.Contains("Another program has it."));
    }

    [Fact]
    public void Two_recorders_dont_share_a_take_and_one_kind_begins_at_once()
    {
        place.Scene.SetBehaviour<RecorderItem>(Recorder);
        var (first, second) = (place.Add<VoiceItem>(Recorder, x: 4), place.Add<VoiceItem>("musichousemegaphone", x: 9));
        // The finger is still down when isRecord is checked, so this kind starts at the press and
        // doesn't wait for a tap to be completed.
        place.Press(first.Node);
        place.Run(frames: 2);
        Assert.True(first.isRecord);
        place.Release();
        // The first take is running, so the tap on the second recorder is refused and not queued:
        // only one clip is heard later.
        Assert.False(Record(second).isRecord);
        place.Run(seconds: 3.5f);
        Assert.False(first.isRecord);
        Assert.Equal(1, place.TimesHeard("changedClip"));
        Assert.NotEqual(0, Tones.LoudnessOf(place.Listen(seconds: 0.1f)));
        // Now that the first is done the second may start, and its take silences even the answer
        // that is still playing.
        Record(second);
        place.Run(seconds: 0.2f);
        Assert.Equal(0, Tones.LoudnessOf(place.Listen(seconds: 0.1f)));
    }

    [Fact]
    public void The_display_chooses_the_voice_in_which_the_changer_answers()
    {
        SceneModel.Instance.GetItemData(Changer)!.scriptParams = "0,1,2,3,unknown";
        var changer = place.Add<VoiceItem>(Changer, x: 5);
        // Each pair is the active look and the expected shift in semitones. The unknown entry has
        // no look, for which FindIndex gives -1, and it sounds like the voice before it. The last
        // pair shows that the choice begins again at 0.
        foreach (var (shown, semitones) in new[] { (0, -6.02f), (1, 8.02f), (2, 10), (3, -11.16f), (-1, -11.16f), (0, -6.02f) })
        {
            Assert.Equal(shown, changer.model!.Find("Displayer")!.Children.ToList().FindIndex(static look => look.Active));
            Record(changer, "Microphone");
            // A second tap doesn't end it.
            Record(changer, "Microphone");
            Assert.True(changer.isRecord);
            place.Run(seconds: 3.1f);
            Assert.False(changer.isRecord);
            // Twelve semitones double the frequency: a shift of 10 turns 220 Hz into about 392,
            // and one of -6.02 into about 155.
            IsHeardAgain(220 * MathF.Pow(2, semitones / 12), within: 4);
            Record(changer, "Displayer");
        }
        // Six rounds with three taps each give only twelve clicks, since the tap during a take
        // makes none.
        Assert.Equal(12, place.TimesHeard("sound_btn_1"));
        Record(changer, "Microphone");
        Assert.Equal(0, Tones.LoudnessOf(place.Listen(seconds: 0.01f)));
    }
}
