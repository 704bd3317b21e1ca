namespace Brambletown.Game;

/// <summary>What fills the screen: the title, a place, the character creator, a map of the world.</summary>
public enum SceneType { MAIN_VIEW = 0, SCENE = 1, CHARACTER_CUSTOM = 3, MAP_VIEW = 20 }

/// <summary>Leads from one place or screen to the next, and owns all screens.</summary>
public sealed partial class SceneController : BaseController
{
    /// <summary>Seconds between two tries to make up for a save that has failed.</summary>
    const double SaveRetryInterval = 5;

    readonly Scene scene = Scene.Instance;
    readonly SceneModel model = SceneModel.Instance;
    double nextSaveRetry;

    public SceneController()
    {
        scene.Bind(LoadEvent.LOAD_COMPLETE, OnPlaceEntered);
        scene.Bind(LoadEvent.LOAD_ERROR, _ => OnOpeningFailed());
        whenCovered = Client.Instance.InitConfigManager;
        OpenLoadingView();
    }

    public void Update()
    {
        scene.Tick();
        RetrySave();
        AntiAddictionManager.Instance.CheckNetwork(Clock.FrameTime);
    }

    public void LateUpdate() => scene.LateTick();

    public void ReleaseAllTouch() => scene.ReleaseAllTouch();

    public void EndArrivals() => scene.EndArrivals();

    public void SaveSceneArchive() => scene.SaveMapArchive();

    /// <summary>All of the world is as on the first day, but for the houses that the player has furnished.</summary>
    public void ClearArchive() => model.ClearArchiveData(needClearDIYMapData: false);

    public void ResetArchive() => model.ResetArchiveData();

    public void DeleteMapArchive(int mapId) => model.DeleteMapArchiveData(mapId);

    public void DeleteContainerArchive(int mapId) => model.DeleteArchiveContainerData(mapId);

    /// <inheritdoc cref="SceneModel.DeleteHouseArchiveData"/>
    public void DeleteHouseArchive(IEnumerable<int> rooms, IEnumerable<int> containers) => model.DeleteHouseArchiveData(rooms, containers);

    /// <summary>A place is saved when it is left. Outside of one, nothing else would lead to another save.</summary>
    void RetrySave()
    {
        if (model.isUnsaved && !scene.IsGameStart())
        {
            if (Clock.RealTime < nextSaveRetry) return;
            model.SaveWhatIsUnsaved();
        }
        nextSaveRetry = Clock.RealTime + SaveRetryInterval;
    }
}
