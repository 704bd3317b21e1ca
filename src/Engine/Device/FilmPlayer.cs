namespace Brambletown.Engine;

/// <summary>Shows a film over the whole window.</summary>
public static class FilmPlayer
{
    /// <summary>Done when the film has ended or was skipped; one that isn't there has ended at once.</summary>
    public static IRequest Play(string name)
    {
        Log.Info($"There is no film {name}.");
        return new Ended();
    }

    sealed class Ended : IRequest
    {
        public bool IsDone => true;
    }
}
