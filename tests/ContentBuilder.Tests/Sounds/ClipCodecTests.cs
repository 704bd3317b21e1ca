/*
 * Holds ClipCodec to a round trip: what Encode packs, Open must accept and DecodeAll or
 * DecodeBlock give back closely. Tones supplies the samples, interleaved by channel, so lengths
 * are frames times channels. A little noise is tolerated, but a wrong length, a changed byte or a
 * cut end is not.
 */
namespace Brambletown.ContentBuilder.Tests;

public class ClipCodecTests
{
    [Theory]
    [InlineData(0, 1)]
    [InlineData(1, 1)]
    [InlineData(1023, 2)]
    [InlineData(1024, 1)]
    [InlineData(30001, 2)]
    public void A_clip_comes_back_as_it_was_but_for_a_whisper(int frames, int channels)
    {
        var samples = Tones(frames, channels);
        var clip = ClipCodec.Open(ClipCodec.Encode(samples, channels, rate: 44100));

        Assert.Equal((frames, channels, 44100), (clip.Frames, clip.Channels, clip.Rate));
        var decoded = clip.DecodeAll();
        Assert.Equal(samples.Length, decoded.Length);
        // An empty clip has no differences to average, so DefaultIfEmpty puts in a 0.
        var noise = samples.Zip(decoded, (a, b) => Math.Pow(a - b, 2)).DefaultIfEmpty().Average();
        Assert.True(Math.Sqrt(noise) < 40, $"the noise is {Math.Sqrt(noise):0} of 32,767");
    }

    [Fact]
    public void A_block_can_be_decoded_without_those_before_it()
    {
        var clip = ClipCodec.Open(ClipCodec.Encode(Tones(5000, 2), 2, 44100));
        var block = new short[ClipCodec.BlockFrames * 2];
        var whole = clip.DecodeAll();

        // The last, short block goes first, so block 3 can't lean on what decoding block 2 left
        // behind.
        Assert.Equal(5000 - 4 * ClipCodec.BlockFrames, clip.DecodeBlock(4, block));
        Assert.Equal(ClipCodec.BlockFrames, clip.DecodeBlock(3, block));
        Assert.Equal(whole.Skip(3 * block.Length).Take(block.Length), block);
    }

    [Fact]
    public void A_loop_goes_on_from_its_end()
    {
        // Whole waves, from the top of the first one.
        var waves = Enumerable.Range(0, 4000).Select(i => (short)(9000 * Math.Cos(i * Math.Tau / 100))).ToArray();
        var decoded = ClipCodec.Open(ClipCodec.Encode(waves, 1, 44100)).DecodeAll();
        // The wave starts at 9000, so a decoder that eases in from silence would miss the first
        // samples by far more than 150.
        Assert.InRange(waves.Zip(decoded, (a, b) => Math.Abs(a - b)).Take(20).Max(), 0, 150);
    }

    [Fact]
    public void A_damaged_clip_is_refused()
    {
        var good = ClipCodec.Encode(Tones(3000, 1), 1, 44100);
        // Takes the first 20 bytes one by one, then steps by 97; at 0 the cut clip is empty.
        for (var i = 0; i < good.Length; i += i < 20 ? 1 : 97)
        {
            var flipped = (byte[])good.Clone();
            flipped[i] ^= 0x40;
            Assert.Throws<InvalidDataException>(() => ClipCodec.Open(flipped));
            Assert.Throws<InvalidDataException>(() => ClipCodec.Open(good[..i]));
        }
        Assert.Throws<InvalidDataException>(() => ClipCodec.Open([.. good, 0]));
    }

    /// <summary>A different tone in each channel, so that a mix-up shows.</summary>
    static short[] Tones(int frames, int channels)
    {
        var samples = new short[frames * channels];
        // i / channels is whole-number division: stereo samples 6 and 7 both belong to frame 3.
        for (var i = 0; i < samples.Length; i++)
            samples[i] = (short)(9000 * Math.Sin(i / channels * (i % channels == 0 ? 0.05 : 0.11)));
        return samples;
    }
}
