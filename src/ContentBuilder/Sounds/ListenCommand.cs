namespace Brambletown.ContentBuilder;

/// <summary><c>listen FILE.txt TO.wav</c>: a sound to hear while writing it; every player knows WAV files.</summary>
static class ListenCommand
{
    public static int Run(string[] arguments)
    {
        if (arguments is not [var recipe, var wav])
        {
            Console.Error.WriteLine("usage: listen FILE.txt TO.wav");
            return 2;
        }
        try
        {
            File.WriteAllBytes(wav, SoundBuilder.BuildWav(recipe, File.ReadAllText(recipe)));
            return 0;
        }
        catch (Exception failure) when (failure is FormatException or IOException or UnauthorizedAccessException)
        {
            Console.Error.WriteLine(failure.Message);
            return 1;
        }
    }
}
