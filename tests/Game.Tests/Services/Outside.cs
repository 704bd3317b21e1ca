/*
 * Stands in for the ads, crash reports, network, play time check and settings with a single
 * object, so that calls holds them in one common order. The game's callbacks are kept in fields,
 * and tests invoke them when they like: late, twice or not at all. Most methods go through Note,
 * which records the call and then throws if throwsAt names it.
 */
using System.Runtime.CompilerServices;

namespace Brambletown.Game.Tests;

/// <summary>Services that note their calls and answer when the test says so. Their keys are in the environment until it is disposed.</summary>
sealed class Outside : IAds, ICrashReports, INetwork, IPlayTimeCheck, ISystemSettings, IDisposable
{
    /// <summary>
    /// Equals what the constructor stores for AD_INTERSTITIAL_ID, so Report without a placement
    /// speaks of the one the game uses.
    /// </summary>
    public const string Placement = "secret-AD_INTERSTITIAL_ID";

    static readonly string[] keys = ["AD_APP_ID", "AD_APP_KEY", "AD_INTERSTITIAL_ID", "CRASH_APP_ID", "PLAY_TIME_CLIENT_ID"];

    public readonly List<string> calls = [];
    public readonly List<(Action Succeed, Action<string> Fail)> adStarts = [];
    public Action<int>? location;
    public Action<int, string>? answer;
    public Permission microphone;
    public bool answersAds = true, isOnline = true;

    /// <summary>What a check is answered with at once.</summary>
    public int? code;

    /// <summary>The call that throws; "*" for all.</summary>
    public string? throwsAt;

    public Outside() => Array.ForEach(keys, key => Environment.SetEnvironmentVariable($"BRAMBLETOWN_{key}", $"secret-{key}"));

    public event Action<AdEvent, string>? Reported;

    public Engine.Services Services => new() { Ads = this, CrashReports = this, Network = this, PlayTime = this, Settings = this };
    /// <summary>
    /// Shows whether the game has subscribed more than once.
    /// </summary>
    public int Listeners => Reported?.GetInvocationList().Length ?? 0;
    public AdConsent Consent { get; set; }
    public int RemainingTime { get; set; } = 200;
    /// <summary>
    /// Doesn't pass through Note, so it is never in calls and throws only for "*".
    /// </summary>
    public bool IsReachable => throwsAt == "*" ? throw new IOException("No adapter.") : isOnline;

    public static void ForgetKeys() => Array.ForEach(keys, key => Environment.SetEnvironmentVariable($"BRAMBLETOWN_{key}", null));

    public void Dispose() => ForgetKeys();

    public int Count(string call) => calls.Count(noted => noted == call);

    public void Report(AdEvent what, string placement = Placement) => Reported?.Invoke(what, placement);

    /// <summary>
    /// Named explicitly, because the overloads of Configure and Start would otherwise be noted
    /// under the same name.
    /// </summary>
    public void Configure(string channel, bool logsDebug) => Note("ConfigureAds");
    public void GetUserLocation(Action<int> answer) => location = answer;
    public void ShowConsentDialog() => Note();
    public void KeepLoaded(string placementId) => Note();
    public bool IsReady(string placementId) => true;

    public void Start(string appId, string appKey, Action started, Action<string> failed)
    {
        Note("StartAds");
        // Stored before the answer, so a test can still use the callbacks of a start that has
        // already succeeded.
        adStarts.Add((started, failed));
        if (answersAds) started();
    }

    public void Show(string placementId)
    {
        Note();
        if (answersAds) Report(AdEvent.Shown, placementId);
    }

    public void Configure(string channel, string version, string? userId, float startDelay) => Note($"ConfigureReports {version}");
    public void Start(string appId) => Note("StartReports");
    public void ReportUncaughtExceptions() => Note();

    public void StartLogin(string clientId) => Note();
    /// <summary>
    /// Only keeps the callback and notes nothing.
    /// </summary>
    public void Start(string gameId, bool showsAccountSwitch, Action<int, string> answer) => this.answer = answer;
    public void Begin() => Note();

    public void Check(string userId)
    {
        Note();
        // Answers within the call itself, so Start must have come first. With no code set the
        // check stays open until the test invokes answer.
        if (code is { } now) answer!(now, "");
    }

    public void Open() => Note();
    public Permission AskForMicrophone() => microphone;

    void Note([CallerMemberName] string call = "")
    {
        // Noted before the throw, so refused calls count too. The message carries a key name with
        // its prefix, which lets tests search the log for leaks.
        calls.Add(call);
        if (throwsAt == "*" || throwsAt == call) throw new InvalidOperationException($"{call} refuses secret-AD_APP_KEY.");
    }
}
