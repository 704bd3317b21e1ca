using System.Globalization;

namespace Brambletown.Engine.Tests;

public class SystemLanguageTests
{
    [Theory]
    [InlineData("en-GB", SystemLanguage.English)]
    [InlineData("pt-BR", SystemLanguage.Portuguese)]
    [InlineData("zh", SystemLanguage.Chinese)]
    [InlineData("zh-CN", SystemLanguage.ChineseSimplified)]
    [InlineData("zh-TW", SystemLanguage.ChineseTraditional)]
    [InlineData("zh-Hant-HK", SystemLanguage.ChineseTraditional)]
    [InlineData("it-IT", SystemLanguage.Other)]
    [InlineData("", SystemLanguage.Other)]
    public void A_devices_culture_tells_its_language(string culture, SystemLanguage language) =>
        Assert.Equal(language, SystemLanguages.Of(CultureInfo.GetCultureInfo(culture)));
}
