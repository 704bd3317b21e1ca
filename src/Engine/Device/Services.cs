namespace Brambletown.Engine;

/// <summary>
/// What lies outside the program and differs from shop to shop. The ones here ask for nothing and never stand in the
/// player's way. A service may answer at once or later, but always on the thread that runs the frames.
/// </summary>
public sealed record Services
{
    public static Services Current => Host.Current.Options.Services;

    public INetwork Network { get; init; } = new AlwaysOnline();
    public IPlayTimeCheck PlayTime { get; init; } = new UnlimitedPlayTime();
    public IAds Ads { get; init; } = new NoAds();
    public ICrashReports CrashReports { get; init; } = new NoCrashReports();
    public ISystemSettings Settings { get; init; } = new NoSystemSettings();
    public ILinkOpener LinkOpener { get; init; } = new SystemBrowser();
    public IInstalledApps InstalledApps { get; init; } = new NoInstalledApps();
}

public interface INetwork
{
    bool IsReachable { get; }
}

/// <summary>How long children may play is the law in some countries.</summary>
public interface IPlayTimeCheck
{
    void StartLogin(string clientId);

    /// <summary>Every check is answered there, with a code and a message: 500 lets the player in, 9002 wants a real name first.</summary>
    void Start(string gameId, bool showsAccountSwitch, Action<int, string> answer);

    void Check(string userId);

    /// <summary>Play has begun.</summary>
    void Begin();

    int RemainingTime { get; }
}

public enum AdEvent { Shown, ShowFailed, VideoFailed }

public enum AdConsent { NotAsked, Given, Refused }

/// <summary>Advertisements that fill the screen. A placement is the service's name for where in a game they come.</summary>
public interface IAds
{
    /// <summary>The location of a player in the European Union, who has to be asked for consent.</summary>
    const int InEU = 1;

    /// <summary>What became of the advertisement of a placement.</summary>
    event Action<AdEvent, string> Reported;

    /// <summary>The service keeps the player's answer.</summary>
    AdConsent Consent { get; }

    void Configure(string channel, bool logsDebug);

    void GetUserLocation(Action<int> answer);

    void ShowConsentDialog();

    /// <summary>After a failure it may be called again.</summary>
    void Start(string appId, string appKey, Action started, Action<string> failed);

    /// <summary>From now on the service loads the next advertisement by itself.</summary>
    void KeepLoaded(string placementId);

    bool IsReady(string placementId);

    void Show(string placementId);
}

/// <summary>Called once each, in this order.</summary>
public interface ICrashReports
{
    void Configure(string channel, string version, string? userId, float startDelay);

    void Start(string appId);

    void ReportUncaughtExceptions();
}

public enum Permission { Refused, Granted, RefusedForNow }

/// <summary>What the system asks the player on our behalf, and where the player changes the answer.</summary>
public interface ISystemSettings
{
    Permission AskForMicrophone();

    void Open();
}

sealed class AlwaysOnline : INetwork
{
    public bool IsReachable => true;
}

sealed class UnlimitedPlayTime : IPlayTimeCheck
{
    Action<int, string>? answer;

    public void StartLogin(string clientId) { }

    public void Start(string gameId, bool showsAccountSwitch, Action<int, string> answer) => this.answer = answer;

    public void Check(string userId) => answer?.Invoke(500, "");

    public void Begin() { }

    public int RemainingTime => 200;
}

sealed class NoAds : IAds
{
    public event Action<AdEvent, string>? Reported;

    public AdConsent Consent => AdConsent.Refused;

    public void Configure(string channel, bool logsDebug) { }

    public void GetUserLocation(Action<int> answer) { }

    public void ShowConsentDialog() { }

    public void Start(string appId, string appKey, Action started, Action<string> failed) => started();

    public void KeepLoaded(string placementId) { }

    public bool IsReady(string placementId) => false;

    public void Show(string placementId) => Reported?.Invoke(AdEvent.ShowFailed, placementId);
}

sealed class NoCrashReports : ICrashReports
{
    public void Configure(string channel, string version, string? userId, float startDelay) { }

    public void Start(string appId) { }

    public void ReportUncaughtExceptions() { }
}

sealed class NoSystemSettings : ISystemSettings
{
    public Permission AskForMicrophone() => Permission.Granted;

    public void Open() { }
}
