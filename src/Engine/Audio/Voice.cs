namespace Brambletown.Engine;

/// <summary>One go at a clip, from one of its frames on. No record, as the same once more is another go.</summary>
sealed class Playback(IClipSamples clip, int start)
{
    public IClipSamples Clip => clip;

    public int Start => start;
}

/// <summary>
/// The loud side of a <see cref="SoundSource"/>. The game says what it wants, and the mixer's thread reads it when it
/// comes by; neither ever waits for the other. Whatever begins, ends or changes does so within a few milliseconds,
/// because a jump would click.
/// </summary>
sealed class Voice
{
    /// <summary>From silence to full volume in 3 milliseconds.</summary>
    const float Ramp = 1f / 132;

    /// <summary>By 1 in 20 milliseconds: a pitch that is set once a frame isn't heard as a flight of stairs, and a single play ends softly.</summary>
    const float Glide = 1f / 882;

    // The game's wishes.
    volatile Playback? wanted;
    volatile float volume;
    volatile float pitch = 1;
    volatile bool loop;
    volatile bool isReleased;

    // The mixer's own.
    readonly short[] block = new short[ClipCodec.BlockFrames * 2];
    Playback? current;
    int nextBlock, frame, frames;
    Sample last, next;
    float between, step, level, speed;
    volatile bool isSilent = true;

    readonly record struct Sample(float Left, float Right);

    /// <summary>What to play now. The same again is a new go.</summary>
    public Playback? Wanted { set => wanted = value; }

    public float Volume { set => volume = value; }

    public float Pitch { set => pitch = value; }

    public bool Loop { set => loop = value; }

    /// <summary>Nobody will want anything of it any more.</summary>
    public void Release()
    {
        wanted = null;
        isReleased = true;
    }

    public bool IsOver => isReleased && isSilent;

    /// <summary>Adds its part to what is heard, left and right taking turns.</summary>
    public void AddTo(Span<float> sound)
    {
        var wanted = this.wanted;
        for (var i = 0; i < sound.Length; i += 2)
        {
            if (current != wanted && level == 0) Begin(wanted);
            if (current == null || frames == 0) break;
            speed = Toward(speed, pitch, Glide);
            // Standing still, it would hold the loudspeaker at its last sample.
            level = Toward(level, current == wanted && speed > 0 ? MathF.Min(volume, LoudestBeforeEnd) : 0, Ramp);
            sound[i] += level * (last.Left + (next.Left - last.Left) * between);
            sound[i + 1] += level * (last.Right + (next.Right - last.Right) * between);
            for (between += step * speed; between >= 1; between--) (last, next) = (next, Read());
        }
        if (frames == 0) level = 0;
        isSilent = level == 0;
    }

    /// <summary>What was made to go round is as loud at its end as before. Played once, it leaves within 20 milliseconds.</summary>
    float LoudestBeforeEnd => loop ? 1 : (current!.Clip.Frames - (nextBlock - 1) * ClipCodec.BlockFrames - frame) * Glide / (step * speed);

    static float Toward(float value, float aim, float by) => aim > value ? MathF.Min(value + by, aim) : MathF.Max(value - by, aim);

    void Begin(Playback? playback)
    {
        current = playback;
        if (playback == null) return;
        nextBlock = playback.Start / ClipCodec.BlockFrames;
        Decode();
        frame = playback.Start % ClipCodec.BlockFrames;
        (between, speed) = (0, pitch);
        step = playback.Clip.Rate / (float)Mixer.Rate;
        (last, next) = (Read(), Read());
    }

    /// <summary>The clip's next frame, silence after the last one. Then there are no more <see cref="frames"/>.</summary>
    Sample Read()
    {
        if (frame >= frames) Decode();
        if (frames == 0) return default;
        const float full = short.MaxValue + 1;
        var sample = current!.Clip.Channels == 1
            ? new Sample(block[frame] / full, block[frame] / full)
            : new Sample(block[frame * 2] / full, block[frame * 2 + 1] / full);
        frame++;
        return sample;
    }

    void Decode()
    {
        var clip = current!.Clip;
        if (nextBlock >= clip.Blocks && loop) nextBlock = 0;
        frame = 0;
        frames = nextBlock < clip.Blocks ? clip.DecodeBlock(nextBlock++, block) : 0;
    }
}
