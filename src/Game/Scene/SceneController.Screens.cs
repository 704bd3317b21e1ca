namespace Brambletown.Game;

// All screens and dialogs. Each has an opener, which makes it anew when it isn't there, and ends it when called with false.
public sealed partial class SceneController
{
    MainView? mainView;
    MapView? mapView;
    MapAView? mapAView;
    GameView? gameView;
    MessageView? messageView;
    PrivacyPolicyView? privacyPolicyView;
    ValidationView? validationView;
    PromoView? promoView;
    ResetView? resetView;
    QuitView? quitView;
    AntiAddictionView? antiAddictionView;
    DeliveryView? deliveryView;
    SelectDIYView? selectDIYView;
    TipsView? tipsView;
    SplashView? splashView;
    MainTestView? mainTestView;
    UpdatePromptView? updatePromptView;
    AppRatingView? appRatingView;
    bool isNewsAskedFor;

    public void OCMainView(bool val)
    {
        if (val) Get(ref mainView, static clr => new(clr), fillsScreen: true).Open();
        else End(ref mainView);
    }

    /// <param name="val">Whether to open or to close it.</param>
    /// <param name="parms">
    /// [1, place (int)] shows the map with that place, [2, map (string)] the one of that name; otherwise it is the last one.
    /// </param>
    public void OCMapView(bool val, object[]? parms = null)
    {
        if (!val)
        {
            End(ref mapView);
            End(ref mapAView);
            return;
        }
        var saved = SaveManager.Instance;
        if (parms is [1, int left]) saved.SaveString(SaveManager.MAP_VIEW_INDEX, MapAView.ContainerSceneId(left) ? MapAView.Type : "");
        else if (parms is [2, string map]) saved.SaveString(SaveManager.MAP_VIEW_INDEX, map == MapAView.Type ? map : "");
        MapBaseView view = saved.GetString(SaveManager.MAP_VIEW_INDEX) == MapAView.Type
            ? Get(ref mapAView, static clr => new(clr), fillsScreen: true)
            : Get(ref mapView, static clr => new(clr), fillsScreen: true);
        if (parms is [1, int last]) view.SetLastEnterMapId(last);
        view.Open();
    }

    /// <summary>What is new in the game is told once a run, over the first map that opens.</summary>
    public void AskForNews()
    {
        if (isNewsAskedFor) return;
        isNewsAskedFor = true;
        GlobalEventSystem.Fire(new(GameEvent.OC_UPDATE_PROMPT_VIEW, new object[] { true }));
    }

    public void OCGameView(bool val)
    {
        if (val) Get(ref gameView, static clr => new(clr)).Open();
        else End(ref gameView);
    }

    /// <param name="val">Whether to open or to close it.</param>
    /// <param name="type">Says what has happened and what follows: see <see cref="MessageView.Type"/>.</param>
    /// <param name="msg">What it says, for the type that has no text of its own.</param>
    public void OCMessageView(bool val, int type = 0, string msg = "")
    {
        if (!val)
        {
            End(ref messageView);
            return;
        }
        Get(ref messageView, static clr => new(clr)).InitMessageView((MessageView.Type)type, force: false, msg);
        messageView!.Open();
    }

    /// <param name="val">Whether to open or to close it.</param>
    /// <param name="type">0 for the whole world, 1 for one house.</param>
    /// <param name="parms">[point of the house (string)]</param>
    public void OCResetView(bool val, int type = 0, object[]? parms = null)
    {
        if (!val)
        {
            End(ref resetView);
            return;
        }
        Get(ref resetView, static clr => new(clr)).SetType(type, parms);
        resetView!.Open();
    }

    /// <param name="val">Whether to open or to close it.</param>
    /// <param name="type">0 if it has to be accepted before the game begins, 1 to read it again.</param>
    public void OCPrivacyPolicyView(bool val, int type = 1)
    {
        if (!val)
        {
            End(ref privacyPolicyView);
            return;
        }
        Get(ref privacyPolicyView, static clr => new(clr)).type = type;
        privacyPolicyView!.Open();
    }

    /// <param name="val">Whether to open or to close it.</param>
    /// <param name="isDestroy">Whether closing ends it, or only hides it.</param>
    /// <param name="type">What follows when it is passed, such as <see cref="ValidationView.PROMO"/>.</param>
    public void OCValidationView(bool val, bool isDestroy = true, int type = 0)
    {
        if (val)
        {
            Get(ref validationView, static clr => new(clr), fillsScreen: true).validationType = type;
            validationView!.Open();
        }
        else if (isDestroy) End(ref validationView);
        else validationView?.Close(false);
    }

    /// <summary>Only the gate opens it.</summary>
    public void OCPromoView(bool val, bool isDestroy = true)
    {
        if (val) Get(ref promoView, static clr => new(clr), fillsScreen: true).Open();
        else if (isDestroy) End(ref promoView);
        else promoView?.Close(false);
    }

    /// <summary>It was accepted for the first time: the game begins.</summary>
    public void OnPrivacyPolicyViewClose()
    {
        OCPrivacyPolicyView(false);
        SaveManager.Instance.IsAcceptPrivacyPolicy = true;
        Client.PlayVedio();
        Client.InitPlugins();
        ChangeSceneToMainView();
    }

    /// <param name="val">Whether to open or to close it.</param>
    /// <param name="viewType">0 for the form that asks who plays, 1 for the notice to a minor.</param>
    public void OCAntiAddictionView(bool val, int viewType = 0)
    {
        if (!val)
        {
            End(ref antiAddictionView);
            return;
        }
        Get(ref antiAddictionView, static clr => new(clr)).SetViewType(viewType);
        antiAddictionView!.Open();
    }

    public void OCQuitView(bool val)
    {
        if (val) Get(ref quitView, static clr => new(clr)).Open();
        else End(ref quitView);
    }

    /// <param name="val">Whether to open or to close it.</param>
    /// <param name="parms">[the machine that it serves]</param>
    /// <param name="isDestroy">Whether closing ends it, or only hides it.</param>
    public void OCDeliveryView(bool val, object[]? parms = null, bool isDestroy = true)
    {
        if (val)
        {
            Get(ref deliveryView, static clr => new(clr)).InitData(parms is [DeliveryMachineAItem machine, ..] ? machine : null);
            deliveryView!.Open();
        }
        else if (isDestroy) End(ref deliveryView);
        else deliveryView?.Close(false);
    }

    /// <param name="val">Whether to open or to close it.</param>
    /// <param name="sceneId">The house that the packs are chosen for.</param>
    /// <param name="isDestroy">Whether closing ends it, or only hides it.</param>
    public void OCSelectDIYView(bool val, int sceneId = 0, bool isDestroy = true)
    {
        if (val)
        {
            Get(ref selectDIYView, static clr => new(clr)).SetCurSceneId(sceneId);
            selectDIYView!.Open();
        }
        else if (isDestroy) End(ref selectDIYView);
        else selectDIYView?.Close(false);
    }

    /// <summary>While one is open, no other is.</summary>
    /// <param name="val">Whether to open or to close it.</param>
    /// <param name="type">What it is about: see <see cref="TipsView.Type"/>, also for the rest.</param>
    public void OCTipsView(bool val, int type = 0, object[]? parms = null)
    {
        if (!val) End(ref tipsView);
        else if (tipsView == null)
        {
            Get(ref tipsView, static clr => new(clr)).InitView(type, parms);
            tipsView!.Open();
        }
    }

    public void OCSplashView(bool val)
    {
        if (val) Get(ref splashView, static clr => new(clr)).Open();
        else End(ref splashView);
    }

    public void OCMainTestView(bool val)
    {
        if (val) Get(ref mainTestView, static clr => new(clr)).Open();
        else End(ref mainTestView);
    }

    /// <summary>Without anything new to see it stays closed.</summary>
    public void OCUpdatePromptView(bool val)
    {
        if (!val) End(ref updatePromptView);
        else if (UpdatePromptView.HasNews) Get(ref updatePromptView, static clr => new(clr)).Open();
    }

    public void OCAppRatingView(bool val)
    {
        if (val) Get(ref appRatingView, static clr => new(clr)).Open();
        else End(ref appRatingView);
    }

    /// <summary>Takes away the house that the player has put on this building site.</summary>
    public void DeleteDIYBtn(string id) => ((MapBaseView?)mapView ?? mapAView)?.DeleteDIYBtn(id);

    /// <summary>Shows the way out of the place, if there is room for it, or hides it.</summary>
    public void SetGameViewBtnBackVisible(bool val) => gameView?.SetBtnBackVisible(val && scene.IsBtnBackShow());

    public void SetGameViewBtnBackMaskVisible(bool val) => gameView?.SetBtnBackMaskVisible(val);

    /// <summary>For a change. Dialogs about the game itself stay: what they say holds anywhere.</summary>
    void CloseViews()
    {
        OCMainView(false);
        OCMapView(false);
        OCGameView(false);
        OCValidationView(false);
        OCCharacterCustomView(false);
        OCResetView(false);
        OCDeliveryView(false);
        OCSelectDIYView(false);
        OCTipsView(false);
        OCSplashView(false);
        OCMainTestView(false);
    }

    /// <param name="view">Where the controller keeps the screen.</param>
    /// <param name="make">Makes it, if it isn't there.</param>
    /// <param name="fillsScreen">The loading screen goes as soon as this one stands.</param>
    T Get<T>(ref T? view, Func<SceneController, T> make, bool fillsScreen = false) where T : BaseView
    {
        if (view != null) return view;
        view = make(this);
        // It would be told by a message, so a message without its drawing sees to itself.
        if (view is not MessageView) view.Bind(ViewEvent.VIEW_OPEN, OnViewOpen);
        if (fillsScreen) view.Bind(ViewEvent.VIEW_OPEN, OnSceneInitComplete);
        return view;
    }

    static void End<T>(ref T? view) where T : BaseView
    {
        // Forgotten first: one that fails while it ends would otherwise fail again at each change.
        var ended = view;
        view = null;
        ended?.Destroy();
    }
}
