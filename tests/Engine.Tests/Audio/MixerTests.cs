/*
 * Checks the mixer by listening to its left channel as plain numbers. Voices are added to the
 * shared mixer, and each is told through Wanted which clip to play and from where; Hear then pulls
 * sound out in chunks. Changes to a voice are thus noticed between two calls of Mix. Upward passes
 * through zero count the waves, and the largest step between neighbouring samples gives away a
 * click.
 */
namespace Brambletown.Engine.Tests;

public class MixerTests
{
    const int Second = Mixer.Rate;

    readonly Mixer mixer = new();

    [Fact]
    public void A_voice_begins_changes_and_ends_without_a_click()
    {
        var (hum, voice) = (Tone(seconds: 3, height: 100, strength: 0.5f), AddVoice());
        voice.Wanted = new(hum, start: 12345);
        var heard = Hear(0.1f);
        voice.Volume = 0.3f;
        heard.AddRange(Hear(0.1f));
        // The jump to another place in the tone would tear the wave, as would the sudden start,
        // change of volume and stop. The steepest step over all four stretches shows whether each
        // was smoothed.
        voice.Wanted = new(hum, start: 777);
        heard.AddRange(Hear(0.1f));
        voice.Wanted = null;
        heard.AddRange(Hear(0.1f));
        Assert.InRange(heard.Take(Second / 10).Max(), 0.48f, 0.52f);
        Assert.Equal(0, heard[^1]);
        var steepest = heard.Zip(heard.Skip(1), (a, b) => MathF.Abs(a - b)).Max();
        Assert.True(steepest < 0.02f, $"a jump by {steepest}");
    }

    [Fact]
    public void Forty_voices_together_stay_below_the_limit()
    {
        // Together they could reach 40 * 0.8 = 32. The limiter has to bring that just below 1
        // without making it faint.
        for (var i = 0; i < 40; i++) AddVoice().Wanted = new(Tone(seconds: 1, height: 200 + 31 * i, strength: 0.8f), 0);
        var heard = Hear(1);
        Assert.InRange(heard.Max(MathF.Abs), 0.9f, 0.96f);
    }

    [Theory]
    [InlineData(44100)]
    [InlineData(22050)]
    public void A_loop_goes_round_without_a_gap_and_a_single_play_ends(int rate)
    {
        var (voice, hum) = (AddVoice(), Tone(seconds: 0.5f, height: 100, strength: 0.5f, rate));
        voice.Loop = true;
        voice.Wanted = new(hum, 0);
        var heard = Hear(1.75f);
        // Half a second at 100 Hz is 50 whole waves, so the rounds join smoothly and 1.75 seconds
        // make 175. A gap or a lost piece at the seam would change the count.
        Assert.Equal(175, heard.Zip(heard.Skip(1), (a, b) => a < 0 && b >= 0).Count(up => up), 2.0);
        // At 1.75 seconds it is in the middle of a round with 0.25 left. It plays on for the next
        // 0.2 and is silent by 0.4.
        voice.Loop = false;
        Assert.NotEqual(0, Hear(0.2f)[^1]);
        Assert.Equal(0, Hear(0.2f)[^1]);
    }

    [Fact]
    public void The_same_again_is_heard_again_in_its_middle_and_after_its_end()
    {
        var (hum, voice) = (Tone(seconds: 0.5f, height: 100, strength: 0.5f), AddVoice());
        // As a source does it: stopped and started before the mixer comes by.
        foreach (var pause in (float[])[0.2f, 0.7f, 0.7f, 0.7f])
        {
            voice.Wanted = null;
            // The mixer doesn't see the null in between and meets the same clip from the same
            // start, yet must begin anew. The first round is broken off after 0.2, the later ones
            // find the clip at its end.
            voice.Wanted = new(hum, 0);
            var heard = Hear(pause);
            Assert.Equal(100 * MathF.Min(pause, 0.5f), heard.Zip(heard.Skip(1), (a, b) => a < 0 && b >= 0).Count(up => up), 2.0);
        }
    }

    [Fact]
    public void What_was_made_to_go_round_ends_softly_when_it_is_played_once()
    {
        // Its last sample is its highest.
        AddVoice().Wanted = new(Tone(seconds: 0.1025f, height: 100, strength: 0.5f), 0);
        // 0.1025 seconds are 10.25 waves, so without a fade the sound would drop from about 0.5 to
        // 0 in one sample.
        var heard = Hear(0.2f);
        Assert.InRange(heard.Zip(heard.Skip(1), (a, b) => MathF.Abs(a - b)).Max(), 0, 0.02f);
    }

    [Fact]
    public void The_pitch_changes_the_height_without_a_click_and_at_0_nothing_is_heard()
    {
        var voice = AddVoice();
        voice.Wanted = new(Tone(seconds: 4, height: 100, strength: 0.5f), 0);
        var all = new List<float>();
        // These use up about 0.5 + 2 + 0 + 1 = 3.5 seconds of the 4-second tone, so it doesn't run
        // out before the last check.
        foreach (var pitch in (float[])[0.5f, 2, 0, 1])
        {
            voice.Pitch = pitch;
            var heard = Hear(1.003f);
            Assert.Equal(100 * pitch, heard.Zip(heard.Skip(1), (a, b) => a < 0 && b >= 0).Count(up => up), 5.0);
            Assert.Equal(pitch == 0, heard[^1] == 0 && heard[^2] == 0);
            all.AddRange(heard);
        }
        Assert.InRange(all.Zip(all.Skip(1), (a, b) => MathF.Abs(a - b)).Max(), 0, 0.02f);
    }

    Voice AddVoice()
    {
        var voice = new Voice { Volume = 1 };
        mixer.Add(voice);
        return voice;
    }

    /// <summary>What comes out on the left.</summary>
    List<float> Hear(float seconds)
    {
        var heard = new List<float>();
        var chunk = new float[200];
        while (heard.Count < seconds * Second)
        {
            mixer.Mix(chunk);
            // The chunk holds left and right in turn, so 200 numbers are 100 moments, and the even
            // ones are the left.
            for (var i = 0; i < chunk.Length; i += 2) heard.Add(chunk[i]);
        }
        return heard;
    }

    /// <summary>
    /// A mono sine that starts at zero. It goes through the codec and back, so that the mixer reads
    /// it as a packed clip.
    /// </summary>
    static PackedClip Tone(float seconds, int height, float strength, int rate = Second)
    {
        var samples = new short[(int)(seconds * rate)];
        for (var i = 0; i < samples.Length; i++)
            samples[i] = (short)(MathF.Sin(i * height * MathF.Tau / rate) * strength * short.MaxValue);
        return ClipCodec.Open(ClipCodec.Encode(samples, 1, rate));
    }
}
