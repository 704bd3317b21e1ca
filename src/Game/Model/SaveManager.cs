using System.Globalization;
using System.Numerics;

namespace Brambletown.Game;

/// <summary>What the game remembers from one start to the next: small things by the keys below, and the world in its files.</summary>
public sealed partial class SaveManager : Singleton<SaveManager>
{
    /// <summary>Which of the two files holds the newest world: its ending, so this key is the empty one.</summary>
    public const string LAST_SAVE_SUFFIX = "";
    public const string GAME_VERSION = "gameVersion";
    public const string OPEN_APP_NUM = "openAppNum";
    public const string IS_ACCEPT_PRIVACY_POLICY = "isAcceptPrivacyPolicy";
    public const string IS_RATED = "isRated";
    public const string SKIP_APP_RATING_NUM = "skipAppRatingNum";
    public const string NEVER_SHOW_AD = "neverShowAd";
    public const string IS_CC_VIEW_OPENED = "never_open_cc_view";
    public const string IDENTITY_ID = "identityId";
    public const string IS_ADULT = "isAdult";
    public const string ANTI_USER_ID = "anti_user_id";

    // Buttons that were tapped once, and need no hint any more.
    public const string IS_CLICK_SCENE_DIY_BTN = "isClickSceneDIYBtn";
    public const string IS_CLICK_MAP_DIY_BTN = "isClickMapDIYBtn";
    public const string TOUCH_CHANGE_MAP_BTN = "touchChangeMapBtn";

    // The maps of the world: which of them is shown, how far it is scrolled, and with a button's id, the house on that plot.
    public const string MAP_VIEW_INDEX = "mapViewIndex";
    public const string MAP_VIEW_SCROLL_X = "mapViewScrollX";
    public const string DIY_BTN_DATA = "diyBtnData";

    /// <summary>Made once a start, which is counted.</summary>
    SaveManager()
    {
        TakeFolder();
        SaveInt(OPEN_APP_NUM, GetInt(OPEN_APP_NUM) + 1);
    }

    /// <summary>Of the world that is saved; empty if there never was one.</summary>
    public string gameVersion
    {
        get => GetString(GAME_VERSION);
        set => SaveString(GAME_VERSION, value);
    }

    public bool IsAcceptPrivacyPolicy
    {
        get => GetInt(IS_ACCEPT_PRIVACY_POLICY) != 0;
        set => SaveBool(IS_ACCEPT_PRIVACY_POLICY, value);
    }

    /// <summary>True on a new installation, until somebody says otherwise.</summary>
    public bool IsNeverShowAd
    {
        get => GetInt(NEVER_SHOW_AD) == 0;
        set => SaveInt(NEVER_SHOW_AD, value ? 0 : 1);
    }

    public bool IsCCViewOpened
    {
        get => GetInt(IS_CC_VIEW_OPENED) != 0;
        set => SaveBool(IS_CC_VIEW_OPENED, value);
    }

    public int GetInt(string key) => Preferences.GetInt(key);

    public void SaveInt(string key, int value) => Preferences.SetInt(key, value);

    public float GetFloat(string key) => Preferences.GetFloat(key);

    public void SaveFloat(string key, float value) => Preferences.SetFloat(key, value);

    public string GetString(string key) => Preferences.GetString(key);

    public void SaveString(string key, string value) => Preferences.SetString(key, value);

    public bool GetBool(string key) => GetInt(key) == 1;

    public void SaveBool(string key, bool value) => SaveInt(key, value ? 1 : 0);

    // Lists are kept as one text with commas. What is no number in a list of numbers is left out.

    public List<int> GetIntList(string key) => GetNumbers<int>(key);

    public void SaveIntList(string key, List<int> list) => SaveString(key, string.Join(',', list));

    public List<uint> GetUintList(string key) => GetNumbers<uint>(key);

    public void SaveUintList(string key, List<uint> list) => SaveString(key, string.Join(',', list));

    public List<string> GetStringList(string key) => GetString(key) is { Length: > 0 } text ? [.. text.Split(',')] : [];

    public void SaveStringList(string key, List<string> list) => SaveString(key, string.Join(',', list));

    List<T> GetNumbers<T>(string key) where T : struct, INumberBase<T>
    {
        var numbers = new List<T>();
        foreach (var part in GetStringList(key))
            if (T.TryParse(part, NumberStyles.Integer, CultureInfo.InvariantCulture, out var number)) numbers.Add(number);
        return numbers;
    }
}
