/*
 * Checks films as files, written by Save and read by Film.Open, and as something FilmPlayer shows
 * on a stage. Make builds small films in memory; the playing test writes one into a temporary
 * folder, which the stage uses as its content folder and Dispose deletes.
 */
using SkiaSharp;

namespace Brambletown.Engine.Tests;

public sealed class FilmTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("film").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    /// <summary>
    /// The shade rises by 20 from frame to frame, so frames that are swapped or lost show up in the
    /// comparison of their bytes.
    /// </summary>
    static Film Make(int frames) => new()
    {
        Width = 32,
        Height = 16,
        FramesPerSecond = 12.5f,
        Frames = [.. Enumerable.Range(0, frames).Select(i => (ReadOnlyMemory<byte>)Jpeg((byte)(i * 20)))],
        SoundRate = 22050,
        Sound = new byte[22050 * 2],
    };

    static byte[] Jpeg(byte shade)
    {
        using var bitmap = new SKBitmap(32, 16);
        bitmap.Erase(new SKColor(shade, shade, shade));
        using var data = bitmap.Encode(SKEncodedImageFormat.Jpeg, 90);
        return data.ToArray();
    }

    [Fact]
    public void A_film_is_read_as_it_was_written_and_a_damaged_one_is_refused()
    {
        var film = Make(frames: 5);
        var file = film.Save();
        var read = Film.Open(file);
        Assert.Equal((32, 16, 12.5f, 5, 22050, 1), (read.Width, read.Height, read.FramesPerSecond, read.Frames.Count, read.SoundRate, read.SoundChannels));
        Assert.Equal(film.Frames.Select(f => f.ToArray()), read.Frames.Select(f => f.ToArray()));
        Assert.Equal(film.Sound.Length, read.Sound.Length);
        // A file cut off at 0, 97, 194 and so on bytes must be refused, and by this type of
        // exception.
        for (var length = 0; length < file.Length - 1; length += 97) Assert.Throws<InvalidDataException>(() => Film.Open(file[..length]));
        var random = new Random(7);
        for (var i = 0; i < 500; i++)
        {
            var broken = (byte[])file.Clone();
            // A changed byte may do no harm, or even be the same as before, so opening may
            // succeed. Any exception but InvalidDataException fails the test. The fixed seed
            // repeats the same damage in each run.
            broken[random.Next(Math.Min(file.Length, 1400))] = (byte)random.Next(256);
            try
            {
                Film.Open(broken);
            }
            catch (InvalidDataException)
            {
            }
        }
    }

    [Fact]
    public void It_ends_by_itself_or_by_a_touch_and_asked_for_twice_it_is_shown_once()
    {
        // Ten frames at 12.5 a second last 0.8 seconds, which is why the film is still running
        // after 0.7 seconds below and done after 0.9.
        File.WriteAllBytes(Path.Combine(folder, "a.mp4"), Make(frames: 10).Save());
        using var stage = new TestStage(new() { ContentFolder = folder, ShowsFilms = true });
        var film = FilmPlayer.Play("a.mp4");
        stage.Run(seconds: 0.3f);
        Assert.False(film.IsDone);
        Assert.Same(film, FilmPlayer.Play("a.mp4"));
        stage.Press(Spot.Screen(100, 100));
        stage.Run(frames: 2);
        Assert.True(film.IsDone);
        // Asked for again right after its end, the film counts as done and is not started anew;
        // three seconds later the same call plays it again.
        Assert.True(FilmPlayer.Play("a.mp4").IsDone);
        stage.Run(seconds: 3);
        var again = FilmPlayer.Play("a.mp4");
        stage.Run(seconds: 0.7f);
        Assert.False(again.IsDone);
        stage.Run(seconds: 0.2f);
        Assert.True(again.IsDone);
        // A missing file gives a film that is already done, so a caller that waits for IsDone goes
        // on.
        Assert.True(FilmPlayer.Play("missing.mp4").IsDone);
    }
}
