/*
 * Pins down how locale names become one SystemLanguage. The first test hands the names straight to
 * FirstOf; the second lets InEnvironment choose them from variables and passes its result to the
 * same FirstOf. Names without a known language are skipped, so "it_IT fr_CH de_CH" gives French,
 * and Other is the answer when none is left.
 */
namespace Brambletown.Engine.Tests;

public class SystemLanguageTests
{
    [Theory]
    [InlineData("en_GB", SystemLanguage.English)]
    [InlineData("de", SystemLanguage.German)]
    [InlineData("pt_BR.UTF-8", SystemLanguage.Portuguese)]
    [InlineData("zh", SystemLanguage.Chinese)]
    [InlineData("zh_CN", SystemLanguage.ChineseSimplified)]
    [InlineData("zh_TW", SystemLanguage.ChineseTraditional)]
    [InlineData("zh-Hant_HK", SystemLanguage.ChineseTraditional)]
    [InlineData("zh-Hans_HK", SystemLanguage.ChineseSimplified)]
    [InlineData("it_IT", SystemLanguage.Other)]
    [InlineData("it_IT fr_CH de_CH", SystemLanguage.French)]
    [InlineData("", SystemLanguage.Other)]
    public void The_first_known_locale_tells_the_players_language(string locales, SystemLanguage language) =>
        Assert.Equal(language, SystemLanguages.FirstOf(locales.Split(' ')));

    /// <summary>
    /// LC_ALL goes before LC_MESSAGES, and that before LANG; an empty LC_ALL counts as not set.
    /// LANGUAGE goes before LANG, but is ignored when the locale is C or when nothing else is set.
    /// </summary>
    [Theory]
    [InlineData("LANG=de_DE.UTF-8", SystemLanguage.German)]
    [InlineData("LANG=de_DE.UTF-8 LC_MESSAGES=fr_FR.UTF-8", SystemLanguage.French)]
    [InlineData("LANG=de_DE.UTF-8 LC_MESSAGES=fr_FR.UTF-8 LC_ALL=es_ES@euro", SystemLanguage.Spanish)]
    [InlineData("LANG=de_DE.UTF-8 LC_ALL=", SystemLanguage.German)]
    [InlineData("LANG=de_DE.UTF-8 LANGUAGE=it:sv:en", SystemLanguage.Swedish)]
    [InlineData("LANG=de_DE.UTF-8 LANGUAGE=it", SystemLanguage.German)]
    [InlineData("LANG=de_DE.UTF-8 LANGUAGE=sv LC_ALL=C.UTF-8", SystemLanguage.Other)]
    [InlineData("LANGUAGE=sv", SystemLanguage.Other)]
    public void On_Linux_the_usual_variables_count_in_their_usual_order(string environment, SystemLanguage language)
    {
        // "LC_ALL=" still splits into two parts, the second one empty, so pair[1] exists.
        var variables = environment.Split(' ').Select(variable => variable.Split('=')).ToDictionary(pair => pair[0], pair => pair[1]);
        Assert.Equal(language, SystemLanguages.FirstOf(SystemLanguages.InEnvironment(variables.GetValueOrDefault)));
    }
}
