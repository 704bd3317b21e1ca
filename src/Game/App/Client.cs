namespace Brambletown.Game;

/// <summary>
/// The shell of the game. It brings up one thing after another until the title stands, passes the frames on, and saves the
/// world when the player turns away.
/// </summary>
public partial class Client : Runner
{
    /// <summary>Losing the focus and being minimised are told within one moment, and one save will do.</summary>
    const double ShortestSaveInterval = 1;

    /// <summary>Shows a box of the desktop until it is closed.</summary>
    public Action<string>? showProblem;

    IRequest? film;
    double lastSaveTime;

    public static Client Instance => (Client)Current;

    /// <summary>None until the bundles that everything needs are there.</summary>
    public SceneController? sceneClr { get; private set; }

    public override void OnBegin() => Init();

    public override void Tick()
    {
        CameraManager.Instance.Update();
        sceneClr?.Update();
        base.Tick();
    }

    public override void LateTick()
    {
        sceneClr?.LateUpdate();
        AdsManager.Instance.LateTick();
    }

    public override void OnAppPause(bool pause)
    {
        if (pause) SaveSceneArchive(isLast: Host.Current.HasQuit);
    }

    public override void OnAppFocus(bool focus)
    {
        if (!focus) SaveSceneArchive();
    }

    /// <param name="isLast">The game ends: whatever was saved a moment ago, what is there now is what has to be kept.</param>
    public void SaveSceneArchive(bool isLast = false)
    {
        if (sceneClr == null || !isLast && Clock.RealTime - lastSaveTime < ShortestSaveInterval) return;
        lastSaveTime = Clock.RealTime;
        sceneClr.ReleaseAllTouch();
        if (isLast) sceneClr.EndArrivals();
        sceneClr.SaveSceneArchive();
    }

    public void QuitGame() => Device.Quit();

    /// <summary>Without drawings or a font, a box of the desktop says it. It has been read when this returns; false where there is none.</summary>
    public bool TellPlainly(string problem)
    {
        showProblem?.Invoke(problem);
        return showProblem != null;
    }
}
