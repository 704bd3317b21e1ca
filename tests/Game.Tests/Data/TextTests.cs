/*
 * Checks which row of the text table a player gets for the language of the device, and what
 * happens when there is none. ParseTable builds a table with one row for each code and feeds it to
 * a new SceneModel; the chosen texts are then read from the static TextConst.
 */
namespace Brambletown.Game.Tests;

public class TextTests
{
    /// <summary>
    /// Rows count from 0, and the first match wins: in "zw yw yw" English is found at row 1, not 2.
    /// </summary>
    [Theory]
    [InlineData(SystemLanguage.Danish, "yw dmw", 1, "Bekræft")]
    [InlineData(SystemLanguage.Chinese, "yw ftzw zw", 2, "请输入你")]
    [InlineData(SystemLanguage.ChineseTraditional, "zw ftzw", 1, "請輸入你")]
    [InlineData(SystemLanguage.Other, "zw yw yw", 1, "Please verify")]
    public void A_player_reads_the_language_of_the_device(SystemLanguage language, string table, int row, string prompt)
    {
        using var stage = new TestStage(new() { Language = language });
        ParseTable(table);
        Assert.Equal($"row {row}", TextConst.txtData.msg1);
        Assert.StartsWith(prompt, TextConst.TEXT_3);
        Assert.Empty(stage.Logged);
    }

    /// <summary>
    /// The device is set to traditional Chinese, and a "zw" row is no substitute for the missing
    /// "ftzw". Even an empty table must end in complete English texts and one logged error.
    /// </summary>
    [Theory]
    [InlineData("zw yw")]
    [InlineData("zw YW")]
    [InlineData("")]
    public void A_missing_row_is_logged_and_everything_is_English(string table)
    {
        using var stage = new TestStage(new() { Language = SystemLanguage.ChineseTraditional });
        ParseTable(table);
        Assert.Equal("yw", TextConst.txtData.language);
        Assert.All([TextConst.txtData.msg1, TextConst.txtData.msg2, TextConst.txtData.msg3, TextConst.txtData.resetTxt1], Assert.NotEmpty);
        Assert.StartsWith("Please verify", TextConst.TEXT_3);
        Assert.Equal([(LogLevel.Error, "没有找到对应版本翻译！ (no texts in this language: English is used)")], stage.Logged);
    }

    [Fact]
    public void Every_language_but_plain_Chinese_has_a_row_of_its_own()
    {
        var names = Enum.GetValues<SystemLanguage>().Select(TextConst.GetLanguageName).ToList();
        // The names follow the order of the enum's values, so a new language needs its code at the
        // same position here.
        Assert.Equal(
            ["yw", "zw", "zw", "ftzw", "dmw", "hlw", "flw", "fw", "dy", "ydnxy", "rw", "hw", "ptyw", "ew", "xbyw", "rdw", "teqw", "yw"],
            names);
    }

    /// <summary>
    /// Empty entries are dropped, so an empty string makes a table without rows.
    /// </summary>
    static void ParseTable(string languages) =>
        new SceneModel().ParseTextConfig(TableLookupTests.Stored(TextData.Table, [.. languages
            .Split(' ', StringSplitOptions.RemoveEmptyEntries)
            .Select((code, i) => new TextData { language = code, msg1 = $"row {i}", msg2 = "2", msg3 = "3", resetTxt1 = "4" })]));
}
