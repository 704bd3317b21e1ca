namespace Brambletown.Game;

/// <summary>The provider on <see cref="IAds"/>, a service that keeps an advertisement loaded by itself and shows it when asked.</summary>
public sealed class MediationAdsObject : BaseAdsObject
{
    const string Service = "The ad service";

    readonly IAds ads = Engine.Services.Current.Ads;
    readonly string appId = PluginsConst.AD_APP_ID, appKey = PluginsConst.AD_APP_KEY, placementId = PluginsConst.AD_INTERSTITIAL_ID;

    /// <summary>The listener of the start that is under way.</summary>
    InitListener? starting;
    double startTime;
    bool isBound;

    /// <summary>Starts the service, unless it lacks a key, runs already or is still starting.</summary>
    public override void Init()
    {
        if (appId == "" || appKey == "" || placementId == "" || isInited) return;
        if (starting != null && Clock.RealTime - startTime < LongestWait) return;
        var listener = new InitListener(this);
        (starting, startTime) = (listener, Clock.RealTime);
        var hasBegun = ServiceCall.Try(Service, () =>
        {
            ads.Configure(PluginsConst.CHANNEL, logsDebug: false);
            ads.GetUserLocation(new GetLocationListener(ads).didGetUserLocation);
            ads.Start(appId, appKey, listener.initSuccess, listener.initFail);
        });
        if (!hasBegun) starting = null;
    }

    public override void LoadInterstitialAd()
    {
        if (!isInited) Init();
        else if (!isInterstitialAdLoading && !isInterstitialAdLoaded && !ServiceCall.Try(Service, ShowIfReady))
            UpdateInterstitialAdLoadState(isLoading: false, isLoaded: false);
    }

    /// <summary>It is on the screen already: this only makes way for the next request.</summary>
    public override void ShowInterstitialAd()
    {
        UpdateInterstitialAdLoadState(isLoading: false, isLoaded: false);
        if (!isInited) Init();
    }

    void ShowIfReady()
    {
        if (!ads.IsReady(placementId)) return;
        // Set first: the service may answer at once.
        UpdateInterstitialAdLoadState(isLoading: true, isLoaded: false);
        ads.Show(placementId);
    }

    void InitAdData()
    {
        if (!isBound) ads.Reported += OnReported;
        isBound = true;
        ads.KeepLoaded(placementId);
    }

    void OnReported(AdEvent what, string placement)
    {
        if (placement == placementId) UpdateInterstitialAdLoadState(isLoading: false, isLoaded: what == AdEvent.Shown);
    }

    /// <summary>Has a player in the EU asked for consent, once a start at most.</summary>
    sealed class GetLocationListener(IAds ads)
    {
        bool isAnswered;

        public void didGetUserLocation(int location)
        {
            if (isAnswered) return;
            isAnswered = true;
            Log.Info($"Developer callback didGetUserLocation(): {location}");
            ServiceCall.Try(Service, () =>
            {
                if (location == IAds.InEU && ads.Consent == AdConsent.NotAsked) ads.ShowConsentDialog();
            });
        }
    }

    /// <summary>Hears how one start has ended. A success counts even after that start was given up.</summary>
    sealed class InitListener(MediationAdsObject adsObj)
    {
        public void initSuccess()
        {
            EndStart();
            if (adsObj.isInited || !ServiceCall.Try(Service, adsObj.InitAdData)) return;
            adsObj.isInited = true;
            Log.Info("Developer Develop callback SDK initSuccess");
        }

        public void initFail(string msg)
        {
            EndStart();
            Log.Info($"Developer callback SDK initFail:{ServiceCall.WithoutKeys(msg)}");
        }

        void EndStart()
        {
            if (adsObj.starting == this) adsObj.starting = null;
        }
    }
}
