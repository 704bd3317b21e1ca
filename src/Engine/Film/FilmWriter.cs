/*
 * Turns a Film into the bytes of an MP4 file. Write puts down the file type, then the header
 * through Movie, then the data; Movie calls Track for the pictures and, if there is sound, for
 * that. Everything goes through Box, which nests by running its content as an action, and through
 * the small writers, which return this so that calls can be chained. All share one stream and
 * write at its position, so the order of calls is the layout of the file.
 */
using System.Buffers.Binary;

namespace Brambletown.Engine;

/// <summary>
/// Writes a film as boxes within boxes: each begins with its length and four letters. All pictures lie in one piece, and
/// after them all the sound.
/// </summary>
sealed class FilmWriter
{
    /// <summary>
    /// For the lengths of the film and its tracks: 5 seconds are 3000. Inside its media box, each
    /// track counts in its own rate.
    /// </summary>
    const int TicksPerSecond = 600;

    readonly MemoryStream to = new();

    public static byte[] Write(Film film)
    {
        var writer = new FilmWriter();
        writer.Box("ftyp", () => writer.Text("isom").Int(0).Text("isommp42"));
        var header = writer.to.Length;
        // The header says where the pictures begin, which depends on its own length: so it is written twice.
        writer.Movie(film, 0);
        // The first picture comes after the eight bytes of length and name of 'mdat'.
        var start = (int)writer.to.Length + 8;
        // Cutting the stream also moves its position back, so the second header replaces the
        // first. It comes out equally long, as a number takes four bytes whatever its value.
        writer.to.SetLength(header);
        writer.Movie(film, start);
        writer.Box("mdat", () =>
        {
            // This order must match the places given in Movie: pictures from start on, sound right
            // after their sum.
            foreach (var frame in film.Frames) writer.to.Write(frame.Span);
            writer.to.Write(film.Sound.Span);
        });
        return writer.to.ToArray();
    }

    void Movie(Film film, int start) => Box("moov", () =>
    {
        var length = (int)(film.Length * TicksPerSecond);
        Box("mvhd", () => Int(0, 0, 0, TicksPerSecond, length, 0x10000, 0x01000000, 0, 0).Matrix().Int(0, 0, 0, 0, 0, 0, 3));
        var pictures = film.Frames.Sum(f => f.Length);
        // With 1000 ticks to a picture, the rate can hold fractions: 12.5 pictures a second become
        // 12500.
        Track(1, length, film.Width, film.Height, "vide", film.Frames.Count, (int)(film.FramesPerSecond * 1000),
            () => Box("vmhd", () => Int(1, 0, 0)),
            () => Box("jpeg", () => Int(0, 1, 0, 0, 0, 0).Short(film.Width, film.Height).Int(0x480000, 0x480000, 0).Short(1)
                .Zeros(32).Short(24, -1)),
            (1000, [.. film.Frames.Select(f => f.Length)], start));
        if (film.SoundRate == 0) return;
        var size = film.SoundChannels * 2;
        // One sample is a moment in all channels, 4 bytes in stereo, and lasts one tick. A sound
        // with an incomplete last moment is counted without it.
        Track(2, length, 0, 0, "soun", film.Sound.Length / size, film.SoundRate,
            () => Box("smhd", () => Int(0, 0)),
            () => Box("sowt", () => Int(0, 1, 0, 0).Short(film.SoundChannels, 16, 0, 0).Int(film.SoundRate << 16)),
            (1, [size], start + pictures));
    });

    /// <summary>
    /// The two actions write what differs between pictures and sound. Sizes holds one size for all
    /// samples, or one for each; Start counts from the beginning of the file.
    /// </summary>
    void Track(int number, int length, int width, int height, string kind, int samples, int rate,
        Action media, Action format, (int Ticks, int[] Sizes, int Start) data) => Box("trak", () =>
    {
        Box("tkhd", () => Int(3, 0, 0, number, 0, length, 0, 0, 0, kind == "soun" ? 0x01000000 : 0).Matrix().Int(width << 16, height << 16));
        Box("mdia", () =>
        {
            Box("mdhd", () => Int(0, 0, 0, rate, samples * data.Ticks).Short(0x55C4, 0));
            Box("hdlr", () => Int(0, 0).Text(kind).Int(0, 0, 0).Zeros(1));
            Box("minf", () =>
            {
                media();
                Box("dinf", () => Box("dref", () => { Int(0, 1); Box("url ", () => Int(1)); }));
                Box("stbl", () =>
                {
                    Box("stsd", () => { Int(0, 1); format(); });
                    Box("stts", () => Int(0, 1, samples, data.Ticks));
                    // One run, from chunk 1 on, with all samples in that chunk. So 'stco' needs a
                    // single place.
                    Box("stsc", () => Int(0, 1, 1, samples, 1));
                    // A common size stands in front and needs no list; 0 there says that a list
                    // follows. A film of a single picture takes the first way too, with the same
                    // meaning.
                    Box("stsz", () => _ = data.Sizes.Length == 1 ? Int(0, data.Sizes[0], samples) : Int(0, 0, samples).Int(data.Sizes));
                    Box("stco", () => Int(0, 1, data.Start));
                });
            });
        });
    });

    void Box(string name, Action content)
    {
        var start = to.Position;
        // The length is known when the content is written, so 0 holds its place until then. Two
        // numbers as content give 16, the header included.
        Int(0).Text(name);
        content();
        var end = to.Position;
        to.Position = start;
        Int((int)(end - start));
        // Without going back to the end, the next box would overwrite this one's content.
        to.Position = end;
    }

    FilmWriter Int(params ReadOnlySpan<int> values)
    {
        Span<byte> bytes = stackalloc byte[4];
        foreach (var value in values)
        {
            BinaryPrimitives.WriteInt32BigEndian(bytes, value);
            to.Write(bytes);
        }
        return this;
    }

    /// <summary>
    /// The lower 16 bits of each value, high byte first: -1 becomes two bytes of 255.
    /// </summary>
    FilmWriter Short(params ReadOnlySpan<int> values)
    {
        foreach (var value in values)
        {
            to.WriteByte((byte)(value >> 8));
            to.WriteByte((byte)value);
        }
        return this;
    }

    FilmWriter Text(string text)
    {
        foreach (var letter in text) to.WriteByte((byte)letter);
        return this;
    }

    FilmWriter Zeros(int count)
    {
        to.Write(new byte[count]);
        return this;
    }

    /// <summary>Shown as it was taken: neither turned nor scaled.</summary>
    FilmWriter Matrix() => Int(0x10000, 0, 0, 0, 0x10000, 0, 0, 0, 0x40000000);
}
