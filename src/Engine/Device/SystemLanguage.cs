using System.Globalization;

namespace Brambletown.Engine;

/// <summary>What the player's device speaks, as far as programs speak it too. Chinese alone leaves the script open.</summary>
public enum SystemLanguage
{
    English, Chinese, ChineseSimplified, ChineseTraditional, Danish, Dutch, Finnish, French, German, Indonesian,
    Japanese, Korean, Portuguese, Russian, Spanish, Swedish, Turkish, Other,
}

public static class SystemLanguages
{
    public static SystemLanguage Of(CultureInfo culture)
    {
        // From "zh-Hant-HK" over "zh-Hant" to "zh": the first known one counts.
        for (; culture.Name != ""; culture = culture.Parent)
            if (ByName(culture.Name) is { } language) return language;
        return SystemLanguage.Other;
    }

    static SystemLanguage? ByName(string name) => name switch
    {
        "en" => SystemLanguage.English,
        "zh" => SystemLanguage.Chinese,
        "zh-Hans" => SystemLanguage.ChineseSimplified,
        "zh-Hant" => SystemLanguage.ChineseTraditional,
        "da" => SystemLanguage.Danish,
        "nl" => SystemLanguage.Dutch,
        "fi" => SystemLanguage.Finnish,
        "fr" => SystemLanguage.French,
        "de" => SystemLanguage.German,
        "id" => SystemLanguage.Indonesian,
        "ja" => SystemLanguage.Japanese,
        "ko" => SystemLanguage.Korean,
        "pt" => SystemLanguage.Portuguese,
        "ru" => SystemLanguage.Russian,
        "es" => SystemLanguage.Spanish,
        "sv" => SystemLanguage.Swedish,
        "tr" => SystemLanguage.Turkish,
        _ => null,
    };
}
