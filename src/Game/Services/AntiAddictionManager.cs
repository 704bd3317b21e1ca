using System.Globalization;

namespace Brambletown.Game;

/// <summary>
/// Some countries limit how long children may play. Who isn't known as an adult is let in by a service, and until then the
/// title's buttons are covered.
/// </summary>
public sealed class AntiAddictionManager : Singleton<AntiAddictionManager>
{
    const string Service = "The play-time check";

    const int LetIn = 500, NameWanted = 9002;

    /// <summary>A child is given less time than this.</summary>
    const int TimeOfAdults = 201;

    const int AgeOfAdults = 18, HourOfMinors = 20;

    const float NetworkInterval = 0.1f;

    readonly string clientId = PluginsConst.PLAY_TIME_CLIENT_ID;
    readonly IPlayTimeCheck playTime;
    float networkCheckTimer;
    bool isInitPlugin, needCheckNetwork;

    AntiAddictionManager()
    {
        // Without an id the engine's own check answers, which lets everybody in.
        playTime = (clientId == "" ? new() : Engine.Services.Current).PlayTime;
        InitData();
    }

    public bool isAdult { get; private set; }

    /// <summary>By the year of birth in an identity number; 0 without one. It is never stored.</summary>
    public int age { get; private set; }

    bool needInitPlugin => !isAdult;

    /// <summary>Whether a minor may play now: from eight to nine in the evening, Friday to Sunday and on holidays.</summary>
    public static bool CanPlay() => Clock.LocalTime is { Hour: HourOfMinors } now
        && (now.DayOfWeek is DayOfWeek.Friday or DayOfWeek.Saturday or DayOfWeek.Sunday || IsHolidays());

    public static bool IsHolidays() => (Clock.LocalTime.Month, Clock.LocalTime.Day)
        is (1, <= 3 or (>= 21 and <= 27)) or (4 or 6, >= 3 and <= 5) or (5, <= 5) or (9, >= 10 and <= 12) or (10, <= 7);

    /// <summary>Starts the service, once. An adult never meets it.</summary>
    public void InitPlugin()
    {
        if (!needInitPlugin || isInitPlugin) return;
        isInitPlugin = ServiceCall.Try(Service, () =>
        {
            playTime.StartLogin(clientId);
            playTime.Start(gameId: clientId, showsAccountSwitch: false, OnAnswer);
        });
    }

    /// <summary>Asks the service, after every loading screen. One that throws keeps nobody out, and is asked again next time.</summary>
    public void InitAntiAddition()
    {
        if (!needInitPlugin) return;
        InitPlugin();
        if (!isInitPlugin || !ServiceCall.Try(Service, () => playTime.Check(GetUserId()))) FreeTitle();
    }

    /// <summary>The service can't be asked without a network, which the player is told.</summary>
    public void CheckNetwork(float time)
    {
        if (!needCheckNetwork || (networkCheckTimer += time) < NetworkInterval) return;
        networkCheckTimer = 0;
        if (!ServiceCall.IsOnline) ShowMessage(MessageView.Type.NoNetwork);
    }

    /// <summary>Takes the number from the form. All that is stored of it is whether it is an adult's.</summary>
    public void SaveIdentityData(string id)
    {
        if (!CheckIdentityId(id)) return;
        SaveIsAdult(isAdult);
        if (isAdult) FreeTitle();
    }

    /// <summary>Reads the stored data anew if the file can be had. Its text doesn't matter, and a failure changes nothing.</summary>
    public IEnumerator<Wait> DownloadVerifyFile()
    {
        var request = new TextRequest(PluginsConst.VERIFY_ADDRESS);
        yield return Wait.Until(request);
        if (request.Text != null) InitData();
    }

    void InitData()
    {
        var saved = SaveManager.Instance;
        if (!CheckIdentityId(saved.GetString(SaveManager.IDENTITY_ID))) isAdult = saved.GetString(SaveManager.IS_ADULT) == "Y";
        needCheckNetwork = needInitPlugin && clientId != "";
    }

    /// <summary>Takes the age from the number, by years alone. False, and nothing changes, if it has no year of birth.</summary>
    bool CheckIdentityId(string identityId)
    {
        if (IdentityNumber.BirthYear(identityId) is not { } year) return false;
        age = Clock.LocalTime.Year - year;
        isAdult = age >= AgeOfAdults;
        return true;
    }

    void OnAnswer(int code, string message)
    {
        if (code == NameWanted) ShowMessage(MessageView.Type.NameWanted);
        else if (code == LetIn)
        {
            ServiceCall.Try(Service, () =>
            {
                playTime.Begin();
                SaveIsAdult(playTime.RemainingTime >= TimeOfAdults);
            });
            InitData();
            FreeTitle();
        }
        Log.Info($"code: {code} error Message: {ServiceCall.WithoutKeys(message)}");
    }

    void FreeTitle()
    {
        needCheckNetwork = false;
        GlobalEventSystem.Fire(new(GameEvent.OC_MAIN_VIEW_MASK, false));
    }

    static void SaveIsAdult(bool val) => SaveManager.Instance.SaveString(SaveManager.IS_ADULT, val ? "Y" : "N");

    static void ShowMessage(MessageView.Type type) => GlobalEventSystem.Fire(new(GameEvent.OC_MESSAGE_VIEW, new object[] { true, (int)type }));

    /// <summary>Made once, of the time and of chance: it says nothing about who the player is.</summary>
    static string GetUserId()
    {
        var saved = SaveManager.Instance;
        if (saved.GetString(SaveManager.ANTI_USER_ID) == "")
        {
            var seconds = new DateTimeOffset(Clock.LocalTime).ToUnixTimeSeconds();
            saved.SaveString(SaveManager.ANTI_USER_ID, string.Create(CultureInfo.InvariantCulture, $"{seconds}{Chance.Range(0f, 1e10f):0}"));
        }
        return saved.GetString(SaveManager.ANTI_USER_ID);
    }
}
