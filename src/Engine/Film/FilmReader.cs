/*
 * Gathers a Film from an MP4 file held in memory. The static Read turns range errors into an
 * InvalidDataException; the inner one finds the movie box, has ReadTrack describe each track and
 * picks the first with pictures and the first with plain sound. Find and Need choose a child among
 * Boxes by name, and ReadSamples works out where the pieces lie. Positions count from the
 * beginning of the file. Pictures and sound stay views into the given array, so it must not change
 * while the film is in use.
 */
using System.Buffers.Binary;
using System.Text;

namespace Brambletown.Engine;

/// <summary>Reads a film, believing no length that it finds.</summary>
sealed class FilmReader(byte[] file)
{
    /// <summary>
    /// As FilmWriter counts, one moment of sound is one piece, so at 44100 a second this allows
    /// about 226 seconds.
    /// </summary>
    const int MostSamples = 10_000_000;

    /// <summary>
    /// The content of a box, without the eight bytes of its length and name; End is the first byte
    /// after it.
    /// </summary>
    readonly record struct Part(int Start, int End);

    /// <summary>One line of pictures or of sound: where each of its pieces lies.</summary>
    sealed record Track(string Kind, string Format, int Rate, int Ticks, Part Entry, List<Part> Samples);

    public static Film Read(byte[] file)
    {
        try
        {
            return new FilmReader(file).Read();
        }
        catch (Exception failure) when (failure is ArgumentOutOfRangeException or IndexOutOfRangeException or OverflowException)
        {
            throw new InvalidDataException("The film is cut off or damaged.", failure);
        }
    }

    Film Read()
    {
        var movie = Find(new(0, file.Length), "moov") ?? throw new InvalidDataException("This is no film.");
        var tracks = Boxes(movie).Where(b => b.Name == "trak").Select(b => ReadTrack(b.Content)).ToList();
        var pictures = tracks.Find(t => t.Kind == "vide") ?? throw new InvalidDataException("The film has no pictures.");
        if (pictures.Format != "jpeg" || pictures.Samples.Count == 0 || pictures.Ticks <= 0 || pictures.Rate <= 0)
            throw new InvalidDataException($"Only films with JPEG pictures can be shown, not '{pictures.Format}'.");
        // Sound in another format is passed over, and the film is then silent.
        var sound = tracks.Find(t => t is { Kind: "soun", Format: "sowt", Samples.Count: > 0 });
        return new()
        {
            Width = Short(pictures.Entry.Start + 24),
            Height = Short(pictures.Entry.Start + 26),
            FramesPerSecond = pictures.Rate / (float)pictures.Ticks,
            Frames = [.. pictures.Samples.Select(s => (ReadOnlyMemory<byte>)file.AsMemory(s.Start, s.End - s.Start))],
            SoundRate = sound?.Rate ?? 0,
            SoundChannels = sound == null ? 1 : Math.Clamp(Short(sound.Entry.Start + 16), 1, 2),
            Sound = sound == null ? default : file.AsMemory(sound.Samples[0].Start, sound.Samples[^1].End - sound.Samples[0].Start),
        };
    }

    Track ReadTrack(Part track)
    {
        var media = Need(track, "mdia");
        var table = Need(Need(media, "minf"), "stbl");
        var description = Need(table, "stsd");
        // Four bytes of version and flags and four of the count come before the first entry.
        var entry = Boxes(description with { Start = description.Start + 8 }).First();
        var times = Need(table, "stts");
        // Just the first duration in 'stts' is read, so it holds for the whole track: 24000 units
        // a second and 1000 a picture give 24 pictures a second.
        return new(Text(Need(media, "hdlr").Start + 8), entry.Name, Int(Need(media, "mdhd").Start + 12),
            Int(times.Start + 12), entry.Content, ReadSamples(table));
    }

    /// <summary>Pieces lie in chunks; a run of chunks has the same number of pieces in each.</summary>
    List<Part> ReadSamples(Part table)
    {
        var (sizes, runs, chunks) = (Need(table, "stsz"), Need(table, "stsc"), Need(table, "stco"));
        var (same, count) = (Int(sizes.Start + 4), Int(sizes.Start + 8));
        if (count is < 0 or > MostSamples) throw new InvalidDataException("The film has an impossible length.");
        var samples = new List<Part>();
        var run = 0;
        for (var chunk = 0; chunk < Int(chunks.Start + 4) && samples.Count < count; chunk++)
        {
            // Runs name their first chunk counting from 1, hence chunk + 1. With 3 pieces from
            // chunk 1 and 2 from chunk 3, the indices 0 and 1 take 3 each, and index 2 moves on to
            // the next run.
            if (run + 1 < Int(runs.Start + 4) && Int(runs.Start + 8 + (run + 1) * 12) <= chunk + 1) run++;
            var at = Int(chunks.Start + 8 + chunk * 4);
            for (var i = Int(runs.Start + 12 + run * 12); i > 0 && samples.Count < count; i--)
            {
                var size = same != 0 ? same : Int(sizes.Start + 12 + samples.Count * 4);
                // Subtracting the size, already known to be above 0, can't overflow as at + size
                // could.
                if (at < 0 || size <= 0 || at > file.Length - size) throw new InvalidDataException("The film is cut off.");
                samples.Add(new(at, at += size));
            }
        }
        return samples;
    }

    Part Need(Part within, string name) => Find(within, name) ?? throw new InvalidDataException($"The film lacks its part '{name}'.");

    Part? Find(Part within, string name)
    {
        foreach (var box in Boxes(within))
            if (box.Name == name) return box.Content;
        return null;
    }

    IEnumerable<(string Name, Part Content)> Boxes(Part within)
    {
        for (var at = within.Start; at + 8 <= within.End;)
        {
            var size = Int(at);
            // The length includes its own eight bytes: with 0 the loop would stand still, and more
            // than is left would reach out of the surrounding box.
            if (size < 8 || size > within.End - at) throw new InvalidDataException("The film is cut off.");
            yield return (Text(at + 4), new(at + 8, at + size));
            at += size;
        }
    }

    int Int(int at) => BinaryPrimitives.ReadInt32BigEndian(file.AsSpan(at, 4));

    int Short(int at) => BinaryPrimitives.ReadUInt16BigEndian(file.AsSpan(at, 2));

    string Text(int at) => Encoding.ASCII.GetString(file, at, 4);
}
