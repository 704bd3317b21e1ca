namespace Brambletown.Game;

/// <summary>Provides the advertisements that <see cref="AdsManager"/> asks for. The manager reads its flags once a frame.</summary>
public abstract class BaseAdsObject
{
    /// <summary>Seconds after which a start or a request without an answer is given up.</summary>
    public const float LongestWait = 60;

    protected bool isInited;

    /// <summary>The service was asked to show one, and hasn't answered yet.</summary>
    public bool isInterstitialAdLoading { get; private set; }

    /// <summary>One has come onto the screen.</summary>
    public bool isInterstitialAdLoaded { get; private set; }

    public bool IsInited() => isInited;

    public void UpdateInterstitialAdLoadState(bool isLoading, bool isLoaded) =>
        (isInterstitialAdLoading, isInterstitialAdLoaded) = (isLoading, isLoaded);

    public virtual void Init() { }

    /// <summary>Begins a request. If neither flag is set afterwards, there is none to show.</summary>
    public virtual void LoadInterstitialAd() { }

    /// <summary>Ends a request whose advertisement is loaded.</summary>
    public virtual void ShowInterstitialAd() { }

    public virtual void DestroyInterstitialAd() { }
}
