namespace Brambletown.Game;

// Changes of what fills the screen. The loading screen comes in over the old; once it hides everything, the old is saved and
// taken away and the new is opened; when that stands, the loading screen goes.
public sealed partial class SceneController
{
    const float AppearSpeed = 3;

    LoadingView? loadingView;
    SceneType sceneType;
    object[]? sceneParms;

    /// <summary>What is to be done as soon as the loading screen hides everything.</summary>
    Action? whenCovered;

    /// <summary>The way from there to the next place or screen.</summary>
    Routine? opening;

    /// <summary>The maps that couldn't be opened in this run.</summary>
    readonly HashSet<string> missingMaps = [];

    bool isTitleMissing;

    /// <summary>All tables are read: the title can open.</summary>
    public void OnSplashViewClose() => ChangeSceneToMainView();

    /// <summary>The saved world is read behind the title, as soon as that stands.</summary>
    public void ChangeSceneToMainView()
    {
        ChangeScene(SceneType.MAIN_VIEW, null, needOpenLoadingView: false);
        model.LoadArchiveData();
    }

    /// <summary>Without the loading screen, all is done when this returns. Of several changes that are asked for at once, the last one counts.</summary>
    /// <param name="type">What shall fill the screen.</param>
    /// <param name="parms">[place (int)] for a place; for a map see <see cref="OCMapView"/>; for the creator none, or [1, place to return to (int)].</param>
    /// <param name="needOpenLoadingView">Whether the change is hidden.</param>
    public void ChangeScene(SceneType type, object[]? parms, bool needOpenLoadingView)
    {
        if (!CanOpen(type, parms))
        {
            Log.Error($"{type} {string.Join(", ", parms ?? [])} can't be opened: there is no such place.");
            model.ClearTransfer();
            UnblockTouches();
            return;
        }
        AdsManager.Instance.ResetAdTimer(type == SceneType.CHARACTER_CUSTOM ? PluginsConst.CC_VIEW_AD_INTERVAL : PluginsConst.SCENE_AD_INTERVAL);
        opening?.Stop();
        (sceneType, sceneParms) = (type, parms);
        scene.canTouch = false;
        scene.ReleaseAllTouch();
        if (needOpenLoadingView)
        {
            whenCovered = () => opening = Client.Instance.StartRoutine(ChangeBehindLoadingView(), onFailure: OnOpeningFailed);
            OpenLoadingView();
        }
        else
        {
            whenCovered = null;
            CloseAll();
            OpenNext();
        }
    }

    /// <summary>The loading screen is gone, and with it whatever only the old place had needed.</summary>
    public void DestroyLoadingView()
    {
        End(ref loadingView);
        scene.canTouch = true;
        BundleManager.Instance.UnloadUnusedAssets(isForce: true);
    }

    /// <summary>A ride blocks touches and leaves it to the next place to allow them again. After a refused change none comes.</summary>
    void UnblockTouches()
    {
        if (whenCovered == null) gameView?.SetMaskActive(false);
        if (loadingView == null && messageView is not { BlocksScene: true }) scene.canTouch = true;
    }

    bool CanOpen(SceneType type, object[]? parms) => type switch
    {
        SceneType.MAIN_VIEW or SceneType.MAP_VIEW or SceneType.CHARACTER_CUSTOM => true,
        SceneType.SCENE => parms is [int id, ..] && model.IsDrawn(id),
        _ => false,
    };

    void OpenLoadingView()
    {
        if (loadingView == null)
        {
            loadingView = new(this);
            loadingView.Bind(GameEvent.LOADING_VIEW_APPEAR, OnLoadingViewAppear);
        }
        loadingView.IsAppear(true, AppearSpeed);
        loadingView.Open();
    }

    void OnLoadingViewAppear(BaseEvent evt)
    {
        var next = whenCovered;
        whenCovered = null;
        next?.Invoke();
    }

    /// <summary>What was shown is freed first: otherwise it would lie in memory beside the new. The last two frames still hold it.</summary>
    IEnumerator<Wait> ChangeBehindLoadingView()
    {
        CloseAll();
        yield return Wait.NextFrame;
        yield return Wait.NextFrame;
        Bundle.MakeRoom();
        OpenNext();
    }

    void CloseAll()
    {
        scene.EndArrivals();
        scene.SaveMapArchive();
        scene.StopGame();
        scene.ClearScene();
        CloseViews();
        BundleManager.Instance.ClearAssets(isDisposeResources: true);
    }

    void OpenNext()
    {
        switch (sceneType)
        {
            case SceneType.MAIN_VIEW:
                OCMainView(true);
                break;
            case SceneType.SCENE:
                OCGameView(true);
                scene.InitMap(model.mapConfig[(int)sceneParms![0]]);
                break;
            case SceneType.CHARACTER_CUSTOM:
                OpenCreator();
                break;
            case SceneType.MAP_VIEW:
                OCMapView(true, sceneParms);
                break;
        }
    }

    /// <summary>The new screen or place stands. One that is about to be left again stays hidden.</summary>
    void OnSceneInitComplete(BaseEvent evt)
    {
        if (whenCovered != null) return;
        loadingView?.CloseView();
        gameView?.SetMaskActive(false);
    }

    /// <summary>That the drawing of a screen is missing shows only when it opens.</summary>
    void OnViewOpen(BaseEvent evt)
    {
        if (evt.sender is not BaseView { IsMissing: true } view) return;
        if (view is MainView or MapBaseView) OnOpeningFailed();
        else if (view is CharacterCustomView) OnCharacterCustomViewFailed();
        else TellOfDamagedFiles();
    }

    /// <summary>
    /// What should fill the screen is damaged, or has failed. A place leads back to the map, from where others can be entered. The two maps
    /// and the title stand in for each other, and without any of them the game ends.
    /// </summary>
    void OnOpeningFailed()
    {
        // The player may be on the way elsewhere already.
        if (whenCovered != null) return;
        Log.Error($"{sceneType} {string.Join(", ", sceneParms ?? [])} can't be opened.");
        var lastMap = SaveManager.Instance.GetString(SaveManager.MAP_VIEW_INDEX);
        if (sceneType == SceneType.MAP_VIEW) missingMaps.Add(lastMap);
        isTitleMissing |= sceneType == SceneType.MAIN_VIEW;
        var otherMap = new[] { lastMap, MapView.Type, MapAView.Type }.FirstOrDefault(map => !missingMaps.Contains(map));
        if (sceneType == SceneType.SCENE) ChangeScene(SceneType.MAP_VIEW, [1, sceneParms![0]], needOpenLoadingView: true);
        else if (otherMap != null) ChangeScene(SceneType.MAP_VIEW, [2, otherMap], needOpenLoadingView: true);
        else if (!isTitleMissing) ChangeScene(SceneType.MAIN_VIEW, null, needOpenLoadingView: true);
        else
        {
            OCMessageView(true, (int)MessageView.Type.QuitWithText, TextConst.txtData.msgFilesDamaged);
            return;
        }
        TellOfDamagedFiles();
    }

    /// <summary>A place without its walls or a toy looks like a town that is lost. It opens all the same: the damage may be one hat.</summary>
    void OnPlaceEntered(BaseEvent evt)
    {
        OnSceneInitComplete(evt);
        if (BundleManager.Instance.LacksFiles) TellOfDamagedFiles();
    }

    void TellOfDamagedFiles() => OCMessageView(true, (int)MessageView.Type.Notice, TextConst.txtData.msgFilesDamaged);
}
