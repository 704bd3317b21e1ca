namespace Brambletown.ContentBuilder;

/// <summary><c>listen FILE.txt TO.wav [NUMBER]</c>: a sound to hear while writing it, or that one of several. Every player knows WAV files.</summary>
static class ListenCommand
{
    public static int Run(string[] arguments)
    {
        var number = 1;
        if (arguments is not [var recipe, var wav, .. var rest] || (rest is not [] && !(rest is [var text] && int.TryParse(text, out number)))
            || number < 1 || number > SoundFile.NamesOf(recipe).Length)
        {
            Console.Error.WriteLine("usage: listen FILE.txt TO.wav [NUMBER]");
            return 2;
        }
        try
        {
            File.WriteAllBytes(wav, SoundBuilder.BuildWav(recipe, File.ReadAllText(recipe), number - 1));
            return 0;
        }
        catch (Exception failure) when (failure is FormatException or IOException or UnauthorizedAccessException)
        {
            Console.Error.WriteLine(failure.Message);
            return 1;
        }
    }
}
