namespace Brambletown.Engine;

/// <summary>What the player's device speaks, as far as programs speak it too. Chinese alone leaves the script open.</summary>
public enum SystemLanguage
{
    English, Chinese, ChineseSimplified, ChineseTraditional, Danish, Dutch, Finnish, French, German, Indonesian,
    Japanese, Korean, Portuguese, Russian, Spanish, Swedish, Turkish, Other,
}

public static class SystemLanguages
{
    /// <summary>Of those that the player prefers, the best first, the first one that is known.</summary>
    public static SystemLanguage FirstOf(IEnumerable<string> locales) =>
        locales.Select(Of).FirstOrDefault(static language => language != SystemLanguage.Other, SystemLanguage.Other);

    /// <param name="locale">A language, and perhaps a script and a country: "en", "en_GB.UTF-8", "zh-Hant_TW".</param>
    static SystemLanguage Of(string locale) => locale.Split('.', '@')[0].Split(['-', '_'], StringSplitOptions.RemoveEmptyEntries) switch
    {
        ["en", ..] => SystemLanguage.English,
        ["zh"] => SystemLanguage.Chinese,
        ["zh", "Hant", ..] or ["zh", "TW" or "HK" or "MO"] => SystemLanguage.ChineseTraditional,
        ["zh", ..] => SystemLanguage.ChineseSimplified,
        ["da", ..] => SystemLanguage.Danish,
        ["nl", ..] => SystemLanguage.Dutch,
        ["fi", ..] => SystemLanguage.Finnish,
        ["fr", ..] => SystemLanguage.French,
        ["de", ..] => SystemLanguage.German,
        ["id", ..] => SystemLanguage.Indonesian,
        ["ja", ..] => SystemLanguage.Japanese,
        ["ko", ..] => SystemLanguage.Korean,
        ["pt", ..] => SystemLanguage.Portuguese,
        ["ru", ..] => SystemLanguage.Russian,
        ["es", ..] => SystemLanguage.Spanish,
        ["sv", ..] => SystemLanguage.Swedish,
        ["tr", ..] => SystemLanguage.Turkish,
        _ => SystemLanguage.Other,
    };

    /// <summary>The locales that a Linux desktop names, with the precedence that all its programs give them.</summary>
    /// <param name="variable">Reads one of the environment.</param>
    public static IEnumerable<string> InEnvironment(Func<string, string?> variable)
    {
        var locale = ((string[])["LC_ALL", "LC_MESSAGES", "LANG"]).Select(variable).FirstOrDefault(static value => !string.IsNullOrEmpty(value)) ?? "C";
        // "C" is no language, and who asks for it gets none of the others either.
        return locale.Split('.')[0] is "C" or "POSIX" ? [] : [.. (variable("LANGUAGE") ?? "").Split(':'), locale];
    }
}
