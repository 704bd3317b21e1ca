namespace Brambletown.Game;

/// <summary>Shows an advertisement now and then between two stretches of play, if there are any.</summary>
public sealed class AdsManager : Singleton<AdsManager>
{
    /// <summary>Seconds of play after each of them.</summary>
    const float AD_INTERVAL = 40;

    /// <summary>Seconds from the start in which somebody who is new here isn't bothered.</summary>
    const float FIRST_NO_AD_TIME = 90;

    readonly IAds ads = Engine.Services.Current.Ads;
    float adInterval, adTimer, noAdTimer = AD_INTERVAL;
    bool isPlayIntervalAd, isAdShow;

    AdsManager() => ads.Start();

    public void LateTick()
    {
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
        if (isAdShow || noAdTimer < AD_INTERVAL || !ads.IsReady) return;
        isAdShow = true;
        ads.Show(ShowAdCompleted);
    }

    void ShowAdCompleted(bool isSuccess)
    {
        isAdShow = false;
        if (isSuccess) noAdTimer = 0;
    }
}
