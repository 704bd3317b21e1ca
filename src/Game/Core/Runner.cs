namespace Brambletown.Game;

/// <summary>Stands for the whole run: whatever takes longer than a frame is a routine of it. What the game is above that, derives from it.</summary>
public abstract class Runner : Component
{
    readonly Queue<ResourceLoader> loaders = [];

    public static Runner Current =>
        Host.Current.Get<Running>().runner ?? throw new InvalidOperationException("The game hasn't been started.");

    public override void OnCreate() => Host.Current.Get<Running>().runner = this;

    public override void Tick()
    {
        // A loader may queue others in its first step: they begin in the same frame.
        while (loaders.TryDequeue(out var loader)) loader.BeginLoad();
    }

    /// <summary>Takes the loader up with this frame or the next.</summary>
    public void AddResourceLoaderLoader(ResourceLoader loader) => loaders.Enqueue(loader);

    sealed class Running
    {
        public Runner? runner;
    }
}
