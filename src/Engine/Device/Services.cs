namespace Brambletown.Engine;

/// <summary>
/// What lies outside the program and differs from shop to shop. Keys and addresses are these services' own business;
/// the ones here ask for nothing and never stand in the player's way.
/// </summary>
public sealed record Services
{
    public static Services Current => Host.Current.Options.Services;

    public INetwork Network { get; init; } = new AlwaysOnline();
    public IPlayTimeCheck PlayTime { get; init; } = new UnlimitedPlayTime();
    public IAds Ads { get; init; } = new NoAds();
    public ICrashReports CrashReports { get; init; } = new NoCrashReports();
    public ISystemSettings Settings { get; init; } = new NoSystemSettings();
}

public interface INetwork
{
    bool IsReachable { get; }
}

/// <summary>How long children may play is the law in some countries.</summary>
public interface IPlayTimeCheck
{
    /// <summary>Answers with a code and a message: 500 lets the player in, 9002 wants a real name first.</summary>
    void Check(string userId, Action<int, string> answer);

    /// <summary>Play has begun.</summary>
    void Begin();

    int RemainingTime { get; }
}

public interface IAds
{
    void Start();

    /// <summary>An advertisement lies ready to be shown.</summary>
    bool IsReady { get; }

    /// <summary>Answers whether it came onto the screen.</summary>
    void Show(Action<bool> answer);
}

public interface ICrashReports
{
    void Start();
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
    public void Check(string userId, Action<int, string> answer) => answer(500, "");

    public void Begin() { }

    public int RemainingTime => 200;
}

sealed class NoAds : IAds
{
    public void Start() { }

    public bool IsReady => false;

    public void Show(Action<bool> answer) => answer(false);
}

sealed class NoCrashReports : ICrashReports
{
    public void Start() { }
}

sealed class NoSystemSettings : ISystemSettings
{
    public Permission AskForMicrophone() => Permission.Granted;

    public void Open() { }
}
