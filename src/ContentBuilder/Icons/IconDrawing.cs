using SkiaSharp;

namespace Brambletown.ContentBuilder;

/// <summary><c>icon/icon.svg</c> becomes the picture that the desktop shows for the window, and the one that Windows shows for the program.</summary>
sealed class IconDrawing : ContentKind
{
    /// <summary>Compiled into the program, so it isn't among what that brings along.</summary>
    internal const string ProgramIconFile = "icon.ico";

    /// <summary>On the desktop, in the taskbar, and in a list.</summary>
    static readonly int[] programSides = [256, 48, 32, 16];

    public override IEnumerable<string> Code => [.. base.Code, "Engine/Device/Window."];

    public override IEnumerable<Job> Plan(ContentFiles files) => files.In("icon", ".svg").Select(path => new Job(path, [path], work =>
    {
        if (new DrawingWork(work, files, [path]).Png() is { } picture)
        {
            work.Save(Window.IconFile, picture);
            work.Save(ProgramIconFile, ProgramIcon(picture));
        }
        else work.Error($"{path}: there is nothing to see in it");
    }));

    /// <summary>An ICO: a list of the pictures with their places in the file, and then each of them as a PNG.</summary>
    static byte[] ProgramIcon(byte[] picture)
    {
        using var drawn = SKBitmap.Decode(picture);
        var pictures = programSides.Select(side =>
        {
            using var small = drawn.Resize(new SKSizeI(side, side), new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
            return small.Encode(SKEncodedImageFormat.Png, 100).ToArray();
        }).ToArray();
        using var file = new MemoryStream();
        using var to = new BinaryWriter(file);
        foreach (var number in (short[])[0, 1, (short)pictures.Length]) to.Write(number);
        var place = 6 + 16 * pictures.Length;
        for (var i = 0; i < pictures.Length; i++)
        {
            // A side of 256 is written as 0, which is what is left of it in a byte.
            foreach (var part in (byte[])[(byte)programSides[i], (byte)programSides[i], 0, 0, 1, 0, 32, 0]) to.Write(part);
            to.Write(pictures[i].Length);
            to.Write(place);
            place += pictures[i].Length;
        }
        foreach (var bytes in pictures) to.Write(bytes);
        return file.ToArray();
    }
}
