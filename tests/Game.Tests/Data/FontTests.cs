/*
 * Checks that myfont.ttf can write the texts of each language the system may report.
 */
namespace Brambletown.Game.Tests;

public class FontTests
{
    [Fact]
    public void The_font_has_every_sign_of_the_texts()
    {
        using var stage = new TestStage();
        var font = new Font(File.ReadAllBytes("myfont.ttf"));
        foreach (var language in Enum.GetValues<SystemLanguage>())
        {
            TextConst.InitLanguage(language, null);
            // The texts are gathered anew after each InitLanguage, which replaces them.
            string[] texts = [TextConst.TEXT_3, TextConst.TEXT_4, .. TextConst.TEXTS, .. TextConst.APP_RATING_TXTS];
            Assert.Equal([], texts.Where(text => !font.CanWrite(text)));
        }
    }
}
