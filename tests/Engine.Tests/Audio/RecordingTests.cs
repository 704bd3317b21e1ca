/*
 * Checks the processing of recorded voices: changes of pitch, tempo and rate, the echo, distortion
 * and cave filters, and the finishing of a take. Each test feeds in a hum of known pitch and
 * strength, and measures the loudness, pitch and steepest step of what comes back. The process and
 * filter calls need no stage, as they work on plain arrays of samples.
 */
namespace Brambletown.Engine.Tests;

public class RecordingTests
{
    const int Rate = Tones.Rate;

    [Theory]
    [InlineData(0, 1, 1, 0)]
    [InlineData(1, 1.5f, 0.6666f, -6.02f)]
    [InlineData(1, 0.6666f, 1.5f, 8.02f)]
    [InlineData(10, 1, 1, 10)]
    [InlineData(-8, 1.2f, 0.833333f, -11.16f)]
    public void A_voice_changes_its_pitch_and_keeps_its_length_and_loudness_without_a_click(float semitones, float tempo, float rate, float higher)
    {
        // The rate shifts the pitch as well, by 12 * log2(rate) semitones: 0.6666 gives -7.02,
        // which with the 1 asked for makes -6.02. Tempo times rate is 1 in each case, so the
        // length stays.
        var processor = new VoiceProcessor { Semitones = semitones, Tempo = tempo, Rate = rate };
        foreach (var pitch in new[] { 110f, 233, 440 })
        {
            var voice = Tones.Hum(pitch, seconds: 1);
            var changed = processor.Process(voice, Rate);
            Assert.Equal(voice.Length, changed.Length, 10.0);
            var wanted = pitch * MathF.Pow(2, higher / 12);
            // Loudness is measured in tenths of a second, so a dip within the voice can't hide in
            // the average. The first and last tenths are left out.
            for (var at = Rate / 10; at < Rate * 8 / 10; at += Rate / 10)
                Assert.Equal(Tones.LoudnessOf(voice), Tones.LoudnessOf(changed.AsSpan(at, Rate / 10)), 0.02f);
            Assert.Equal(wanted, Tones.PitchOf(changed.AsSpan(Rate / 10, Rate * 8 / 10)), 0.01 * wanted);
            // A sine of strength 0.5 climbs by at most 0.5 * 2π * pitch / Rate from one sample to
            // the next. Anything over 5 percent more would be a click.
            Assert.InRange(Tones.SteepestStep(changed), 0, 1.05f * 0.5f * MathF.Tau * wanted / Rate);
        }
    }

    [Theory]
    [InlineData(2, 1, 0.5f, 300)]
    [InlineData(1, 0.5f, 2, 150)]
    public void Tempo_and_rate_change_the_length(float tempo, float rate, float seconds, float pitch)
    {
        var changed = new VoiceProcessor { Tempo = tempo, Rate = rate }.Process(Tones.Hum(300, seconds: 1), Rate);
        // The length is divided by tempo times rate, but only the rate moves the pitch: 0.5 makes
        // 300 Hz into 150 and one second into two.
        Assert.Equal(seconds * Rate, changed.Length, 10.0);
        Assert.Equal(pitch, Tones.PitchOf(changed.AsSpan(Rate / 10, changed.Length - Rate / 5)), 2.0);
    }

    [Fact]
    public void Silence_and_a_moment_stay_what_they_are()
    {
        // An empty input has no samples to check, so there it only matters that nothing is thrown.
        foreach (var length in new[] { 0, 1, 100, Rate })
            Assert.All(new VoiceProcessor { Semitones = 10 }.Process(new float[length], Rate), static sample => Assert.Equal(0, sample));
    }

    [Fact]
    public void An_echo_comes_back_half_as_loud_each_time()
    {
        var echo = SoundFilters.Echo(Tones.Hum(300, seconds: 0.1f), delay: Rate / 4);
        // 0.353 is the loudness of a sine of strength 0.5, which is 0.5 / √2. After three echoes
        // an eighth of it is left, about 0.044.
        for (var turn = 0; turn <= 6; turn++)
            Assert.Equal(0.353f / (1 << turn), Tones.LoudnessOf(echo.AsSpan(turn * Rate / 4 + 500, 3000)), 0.01f);
        // The hum ends at 0.1 seconds and the first echo comes at 0.25. From 0.125 to 0.225 there
        // must be nothing.
        Assert.Equal(0, Tones.LoudnessOf(echo.AsSpan(Rate / 8, Rate / 10)));
    }

    [Fact]
    public void A_distorted_voice_is_harsher_and_no_louder()
    {
        foreach (var strength in new[] { 0.05f, 0.9f })
        {
            var voice = Tones.Hum(300, seconds: 1, strength);
            var harsh = SoundFilters.Distort(voice, level: 0.9f);
            // Quiet or strong, the result is as loud as what went in; the harshness shows only in
            // the steeper steps.
            Assert.Equal(Tones.LoudnessOf(voice), Tones.LoudnessOf(harsh), 0.001f);
            Assert.InRange(Tones.SteepestStep(harsh) / Tones.SteepestStep(voice), 3, 50);
        }
        // Silence has no loudness to match, and it must come out as zeros and not as NaN.
        Assert.All(SoundFilters.Distort(new float[100], level: 1), static sample => Assert.Equal(0, sample));
    }

    [Fact]
    public void A_cave_rings_on_and_falls_silent()
    {
        var cave = SoundFilters.Cave(Tones.Hum(300, seconds: 1), Rate);
        // Six halves of a second: the hum fills the first two, the third holds the fresh ringing,
        // and the last is very faint but not yet zero.
        var loudness = Enumerable.Range(0, 6).Select(half => Tones.LoudnessOf(cave.AsSpan(half * Rate / 2, Rate / 2))).ToList();
        Assert.InRange(loudness[1], 0.3f, 0.7f);
        Assert.InRange(loudness[2], 0.01f, 0.3f);
        Assert.InRange(loudness[5], 0.00001f, 0.01f);
    }

    [Fact]
    public void A_take_that_was_cut_off_ends_without_a_click_and_none_is_too_loud()
    {
        var take = Tones.Hum(300, seconds: 1, strength: 3)[(Rate / 3)..(Rate / 2)];
        // Finish works on the array itself. It brings the peak, here about 3, down to 1 and fades
        // both ends to 0.
        SoundFilters.Finish(take, Rate);
        Assert.Equal((0f, 0f), (take[0], take[^1]));
        Assert.Equal(1, take.Max(), 0.01f);
        Assert.InRange(Tones.SteepestStep(take), 0, 0.05f);

        float[] moment = [0.5f];
        SoundFilters.Finish(moment, Rate);
        // A single sample is the first and the last at once, so the fade leaves 0.
        Assert.Equal([0], moment);
    }
}
