namespace Brambletown.Game;

/// <summary>What fills the screen: the title, a place, the character creator, a map of the world.</summary>
public enum SceneType { MAIN_VIEW = 0, SCENE = 1, CHARACTER_CUSTOM = 3, MAP_VIEW = 20 }

/// <summary>Leads from one place or screen to the next, and owns all screens.</summary>
public sealed partial class SceneController : BaseController
{
    const float AppearSpeed = 3;

    readonly Scene scene = Scene.Instance;
    LoadingView? loadingView;
    MainView? mainView;
    SceneType sceneType;

    public SceneController() => OpenLoadingView(OnLoadingViewAppearA);

    public void Update()
    {
        scene.Tick();
        AntiAddictionManager.Instance.CheckNetwork(Clock.FrameTime);
    }

    public void LateUpdate() => scene.LateTick();

    public void ReleaseAllTouch() => scene.ReleaseAllTouch();

    public void SaveSceneArchive() => scene.SaveMapArchive();

    /// <summary>All tables are read: the title can open.</summary>
    public void OnSplashViewClose() => ChangeSceneToMainView();

    /// <summary>The saved world is read behind the title, as soon as that stands.</summary>
    public void ChangeSceneToMainView()
    {
        ChangeScene(SceneType.MAIN_VIEW, needOpenLoadingView: false);
        SceneModel.Instance.LoadArchiveData();
    }

    /// <summary>Without the loading screen, all is done when this returns.</summary>
    public void ChangeScene(SceneType type, bool needOpenLoadingView)
    {
        AdsManager.Instance.ResetAdTimer(type == SceneType.CHARACTER_CUSTOM ? PluginsConst.CC_VIEW_AD_INTERVAL : PluginsConst.SCENE_AD_INTERVAL);
        sceneType = type;
        scene.canTouch = false;
        if (needOpenLoadingView) OpenLoadingView(OnLoadingViewAppearB);
        else OnLoadingViewAppearB();
    }

    /// <summary>The loading screen is gone, and with it whatever only the old place had needed.</summary>
    public void DestroyLoadingView()
    {
        loadingView?.Destroy();
        loadingView = null;
        scene.canTouch = true;
        BundleManager.Instance.UnloadUnusedAssets(isForce: true);
    }

    public void OCMainView(bool val)
    {
        if (val)
        {
            if (mainView == null)
            {
                mainView = new();
                mainView.Bind(ViewEvent.VIEW_OPEN, OnSceneInitComplete);
            }
            mainView.Open();
        }
        else
        {
            mainView?.Destroy();
            mainView = null;
        }
    }

    void OpenLoadingView(EventObjectHandler onAppear)
    {
        if (loadingView == null)
        {
            loadingView = new(this);
            loadingView.Bind(GameEvent.LOADING_VIEW_APPEAR, onAppear);
        }
        loadingView.IsAppear(true, AppearSpeed);
        loadingView.Open();
    }

    void OnLoadingViewAppearA(BaseEvent evt) => Client.Instance.InitConfigManager();

    void OnLoadingViewAppearB(BaseEvent? evt = null)
    {
        OCMainView(false);
        BundleManager.Instance.ClearAssets(isDisposeResources: true);
        if (sceneType == SceneType.MAIN_VIEW) OCMainView(true);
    }

    void OnSceneInitComplete(BaseEvent evt) => loadingView?.CloseView();
}
