namespace Brambletown.Game;

/// <summary>
/// Some countries limit how long children may play. Who isn't known as an adult is let in by a service, and until then the
/// title's buttons are covered.
/// </summary>
public sealed class AntiAddictionManager : Singleton<AntiAddictionManager>
{
    const int LetIn = 500, NameWanted = 9002;

    /// <summary>A child is given less time than this.</summary>
    const int TimeOfAdults = 201;

    const float NetworkInterval = 0.1f;

    readonly IPlayTimeCheck playTime = Engine.Services.Current.PlayTime;
    float networkCheckTimer;
    bool needCheckNetwork;

    AntiAddictionManager() => needCheckNetwork = !isAdult;

    public bool isAdult => SaveManager.Instance.GetString(SaveManager.IS_ADULT) == "Y";

    /// <summary>Asks the service, each time that a place has opened.</summary>
    public void InitAntiAddition()
    {
        if (!isAdult) playTime.Check(GetUserId(), OnAnswer);
    }

    /// <summary>The service can't be asked without a network, which the player is told.</summary>
    public void CheckNetwork(float time)
    {
        if (!needCheckNetwork || (networkCheckTimer += time) < NetworkInterval) return;
        networkCheckTimer = 0;
        if (!Engine.Services.Current.Network.IsReachable) GlobalEventSystem.Fire(new(GameEvent.OC_MESSAGE_VIEW, new object[] { true, 1 }));
    }

    void OnAnswer(int code, string message)
    {
        Log.Info($"code: {code} error Message: {message}");
        if (code == NameWanted) GlobalEventSystem.Fire(new(GameEvent.OC_MESSAGE_VIEW, new object[] { true, 4 }));
        if (code != LetIn) return;
        playTime.Begin();
        SaveManager.Instance.SaveString(SaveManager.IS_ADULT, playTime.RemainingTime < TimeOfAdults ? "N" : "Y");
        needCheckNetwork = false;
        GlobalEventSystem.Fire(new(GameEvent.OC_MAIN_VIEW_MASK, false));
    }

    /// <summary>It says nothing about who the player is.</summary>
    static string GetUserId()
    {
        var saved = SaveManager.Instance;
        if (saved.GetString(SaveManager.ANTI_USER_ID) == "") saved.SaveString(SaveManager.ANTI_USER_ID, MathUtil.GernerateRandomTicks());
        return saved.GetString(SaveManager.ANTI_USER_ID);
    }
}
