namespace Brambletown.Engine;

/// <summary>Shows a film over the whole window. Any touch ends it.</summary>
public static class FilmPlayer
{
    /// <summary>
    /// Done when the film has ended or was skipped; one that isn't there has ended at once. While one runs, and in the
    /// frame after it was skipped, asking again gives the same showing.
    /// </summary>
    public static IRequest Play(string name)
    {
        if (Host.Current.Get<Cinema>().Now is { IsFresh: true } running) return running;
        if (!Host.Current.Options.ShowsFilms || Open(name) is not { } film) return new Showing();
        var screen = new Node("Film").AddComponent<FilmScreen>(s => s.Film = film);
        return Host.Current.Get<Cinema>().Now = new(screen);
    }

    static Film? Open(string name)
    {
        if (Files.Content.Read(name) is not { } bytes)
        {
            Log.Info($"There is no film {name}.");
            return null;
        }
        try
        {
            return Film.Open(bytes);
        }
        catch (InvalidDataException failure)
        {
            Log.Warning($"The film {name} can't be shown: {failure.Message}");
            return null;
        }
    }

    sealed class Cinema
    {
        public Showing? Now { get; set; }
    }

    sealed class Showing(FilmScreen? screen = null) : IRequest
    {
        const int FramesAfter = 60;

        public bool IsDone => !screen.IsAlive() || screen.IsOver;

        /// <summary>It is asked for twice at the start: whoever skipped it doesn't want to see it again.</summary>
        public bool IsFresh => screen != null && (!IsDone || Clock.FrameCount - screen.LastFrame < FramesAfter);
    }
}
