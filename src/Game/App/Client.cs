namespace Brambletown.Game;

/// <summary>
/// The shell of the game. It brings up one thing after another until the title stands, passes the frames on, and saves the
/// world when the player turns away.
/// </summary>
public partial class Client : Component
{
    /// <summary>Losing the focus and being minimised are told within one moment, and one save will do.</summary>
    const double ShortestSaveInterval = 1;

    readonly Queue<ResourceLoader> loaders = [];
    IRequest? film;
    double lastSaveTime;

    public static Client Instance =>
        Host.Current.Get<Running>().client ?? throw new InvalidOperationException("The game hasn't been started.");

    /// <summary>None until the bundles that everything needs are there.</summary>
    public SceneController? sceneClr { get; private set; }

    public override void OnCreate() => Host.Current.Get<Running>().client = this;

    public override void OnBegin() => Init();

    public override void Tick()
    {
        CameraManager.Instance.Update();
        sceneClr?.Update();
        // A loader may queue others in its first step: they begin in the same frame.
        while (loaders.TryDequeue(out var loader)) loader.BeginLoad();
    }

    public override void LateTick()
    {
        sceneClr?.LateUpdate();
        AdsManager.Instance.LateTick();
    }

    public override void OnAppPause(bool pause)
    {
        // Whatever happened a moment ago, what is there when the game ends is what has to be kept.
        if (pause) SaveSceneArchive(isForced: Host.Current.HasQuit);
    }

    public override void OnAppFocus(bool focus)
    {
        if (!focus) SaveSceneArchive();
    }

    /// <summary>Takes the loader up with this frame or the next.</summary>
    public void AddResourceLoaderLoader(ResourceLoader loader) => loaders.Enqueue(loader);

    public void SaveSceneArchive(bool isForced = false)
    {
        if (sceneClr == null || !isForced && Clock.RealTime - lastSaveTime < ShortestSaveInterval) return;
        lastSaveTime = Clock.RealTime;
        sceneClr.ReleaseAllTouch();
        sceneClr.SaveSceneArchive();
    }

    public void QuitGame() => Device.Quit();

    sealed class Running
    {
        public Client? client;
    }
}
