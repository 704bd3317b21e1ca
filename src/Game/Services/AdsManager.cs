namespace Brambletown.Game;

/// <summary>Shows an advertisement now and then between two stretches of play, if there are any.</summary>
public sealed class AdsManager : Singleton<AdsManager>
{
    /// <summary>Seconds of play after each of them.</summary>
    const float AD_INTERVAL = 40;

    /// <summary>Seconds from the start in which somebody who is new here isn't bothered.</summary>
    const float FIRST_NO_AD_TIME = 90;

    readonly BaseAdsObject adsObj = new MediationAdsObject();
    float adInterval, adTimer, noAdTimer = AD_INTERVAL, pendingTimer;
    bool isPlayIntervalAd;
    AdShowStage adShowStage;

    AdsManager() => adsObj.Init();

    /// <summary>What the pending request waits for.</summary>
    enum AdShowStage { Default = 0, LoadInterstitialAd = 1 }

    bool isAdShow => adShowStage != AdShowStage.Default;

    public void LateTick()
    {
        FollowRequest();
        if (!isAdShow) noAdTimer += Clock.FrameTime;
        if (!isPlayIntervalAd) return;
        adTimer += Clock.FrameTime;
        if (adTimer < adInterval) return;
        adTimer = 0;
        ShowAd();
    }

    /// <summary>Begins a new interval of so many seconds.</summary>
    public void ResetAdTimer(float adInterval)
    {
        this.adInterval = adInterval;
        adTimer = 0;
        isPlayIntervalAd = true;
    }

    /// <summary>Whether the interval goes on or stands still.</summary>
    public void IsPlayIntervalAd(bool val) => isPlayIntervalAd = val;

    /// <summary>Asks for one; it only comes if it doesn't bother.</summary>
    public void ShowAd()
    {
        var saved = SaveManager.Instance;
        if (saved.IsNeverShowAd)
        {
            if (Clock.RealTime < FIRST_NO_AD_TIME) return;
            saved.IsNeverShowAd = false;
        }
        if (isAdShow || noAdTimer < AD_INTERVAL) return;
        (adShowStage, pendingTimer) = (AdShowStage.LoadInterstitialAd, 0);
        adsObj.LoadInterstitialAd();
    }

    void FollowRequest()
    {
        // Also without a request: one that was given up may still come onto the screen, and the gap begins then.
        if (adsObj.isInterstitialAdLoaded)
        {
            adsObj.ShowInterstitialAd();
            ShowAdCompleted(isSuccess: true);
        }
        else if (isAdShow && (!adsObj.isInterstitialAdLoading || (pendingTimer += Clock.FrameTime) >= BaseAdsObject.LongestWait))
        {
            adsObj.UpdateInterstitialAdLoadState(isLoading: false, isLoaded: false);
            ShowAdCompleted(isSuccess: false);
        }
    }

    void ShowAdCompleted(bool isSuccess)
    {
        adShowStage = AdShowStage.Default;
        if (isSuccess) noAdTimer = 0;
    }
}
