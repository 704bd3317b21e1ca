namespace Brambletown.Game;

/// <summary>What the game remembers from one start to the next, by the keys below.</summary>
public sealed partial class SaveManager : Singleton<SaveManager>
{
    public const string GAME_VERSION = "gameVersion";
    public const string OPEN_APP_NUM = "openAppNum";
    public const string NEVER_SHOW_AD = "neverShowAd";
    public const string IS_ADULT = "isAdult";
    public const string ANTI_USER_ID = "anti_user_id";

    /// <summary>Made once a start, which is counted.</summary>
    SaveManager() => SaveInt(OPEN_APP_NUM, GetInt(OPEN_APP_NUM) + 1);

    /// <summary>Of the world that is saved; empty if there never was one.</summary>
    public string gameVersion
    {
        get => GetString(GAME_VERSION);
        set => SaveString(GAME_VERSION, value);
    }

    /// <summary>True on a new installation, until somebody says otherwise.</summary>
    public bool IsNeverShowAd
    {
        get => GetInt(NEVER_SHOW_AD) == 0;
        set => SaveInt(NEVER_SHOW_AD, value ? 0 : 1);
    }

    public int GetInt(string key) => Preferences.GetInt(key);

    public void SaveInt(string key, int value) => Preferences.SetInt(key, value);

    public float GetFloat(string key) => Preferences.GetFloat(key);

    public void SaveFloat(string key, float value) => Preferences.SetFloat(key, value);

    public string GetString(string key) => Preferences.GetString(key);

    public void SaveString(string key, string value) => Preferences.SetString(key, value);

    public bool GetBool(string key) => GetInt(key) == 1;

    public void SaveBool(string key, bool value) => SaveInt(key, value ? 1 : 0);
}
