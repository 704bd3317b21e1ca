namespace Brambletown.Game;

/// <summary>
/// The place that the player is in, with its things, the fingers on them, the view and the light. There is one for the whole
/// run, which is filled and emptied again.
/// </summary>
public sealed partial class Scene : Singleton<Scene>
{
    readonly SceneModel model = SceneModel.Instance;
    readonly CameraManager cameraManager = CameraManager.Instance;
    readonly DepthManager depthManager = DepthManager.Instance;

    /// <summary>Not while one place gives way to another.</summary>
    public bool canTouch;

    /// <summary>The place stands and can be played in.</summary>
    bool isGameStart;

    float playTime;
    Map? map;
    MapData? mapData;

    /// <summary>The place left last.</summary>
    public int lastEnterMapId { get; private set; }

    public bool IsGameStart() => isGameStart;

    /// <summary>Seconds since the place opened.</summary>
    public float GetPlayTime() => playTime;

    public void ResetPlayTime() => playTime = 0;

    /// <summary>0 without a place.</summary>
    public int GetMapId() => map?.mapId ?? 0;

    /// <summary>The width of the place, 0 without one.</summary>
    public float GetMapBorder() => map?.sceneLayerBorder ?? 0;

    /// <summary>The one that is open, or else was.</summary>
    public int GetLastEnterSceneId() => mapData?.id ?? 0;

    public void Tick()
    {
        if (!isGameStart) return;
        if (canTouch) ReadTouches();
        AudioManager.Instance.UpdateAudioPlayers(cameraManager.GetPosition().X);
    }

    public void LateTick()
    {
        if (!isGameStart) return;
        playTime += Clock.FrameTime;
        LateUpdatePanels();
        LateUpdateCamera();
        LateUpdateDragItemsZ();
    }

    /// <summary>
    /// Writes what is in the place into the saved world. The character creator changes the records themselves, so they are
    /// written as they stand. Anywhere else, only a save that has failed is left to do.
    /// </summary>
    public void SaveMapArchive()
    {
        if (isGameStart) model.SaveArchiveData(map!.mapId, items, cameraManager.curX);
        else if (initType == InitType.CharacterCustomView && items.Count > 0) model.SaveArchiveData();
        else model.SaveWhatIsUnsaved();
    }

    /// <summary>Whoever is still arriving has arrived.</summary>
    public void EndArrivals()
    {
        if (!isGameStart) return;
        foreach (var vehicle in items.OfType<TransferItem>().ToArray()) Try(vehicle, static (_, vehicle) => vehicle.LetRidersOff(), vehicle);
    }

    /// <summary>From here on nothing is saved any more.</summary>
    public void StopGame() => isGameStart = false;

    /// <summary>Takes the place away. What has to stay must have been saved before.</summary>
    public void ClearScene()
    {
        AudioManager.Instance.Clear();
        foreach (var item in items) item.Node.Destroy();
        items.Clear();
        if (map != null)
        {
            lastEnterMapId = map.mapId;
            map.ClearMap();
            map = null;
        }
        ClearPanels();
        InitData();
        GamePoolManager.Instance.ClearPerfabPool();
        EffectManager.Instance.ClearLoaders();
    }

    /// <summary>As if there had never been a place.</summary>
    void InitData()
    {
        loading?.Stop();
        initType = InitType.Scene;
        canTouch = isGameStart = false;
        foreach (var touch in touchEvtDatas) touch.Init(isClickUI: false);
        isDIYModel = isOnlyCheckDIYBtn = false;
        lastTouchDIYItem = null;
        StopCamera();
        cameraManager.IsShake(false);
        lastTouchChar = null;
        ResetLights();
        foreach (var loader in modelLoaderDic.Values) loader.Destroy();
        modelLoaderDic.Clear();
        triedModels.Clear();
        needLoadItemIds.Clear();
        preLoadEfcRess.Clear();
        dragItems.Clear();
        hits.Clear();
        depthManager.Clear();
        model.InitData();
    }
}
