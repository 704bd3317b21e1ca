/*
 * Checks that the game's font can write the raw lines of text.json and the texts that TextConst
 * holds in each language.
 */
using Brambletown.Game;

namespace Brambletown.ContentBuilder.Tests;

public class FontTests
{
    [Fact]
    public void The_font_has_every_sign_of_the_texts()
    {
        using var stage = new TestStage();
        var font = new Font(File.ReadAllBytes(Path.Combine(ProjectContent.Folder, "font", "myfont.ttf")));
        var texts = File.ReadLines(Path.Combine(ProjectContent.Folder, "tables", "text.json")).ToList();
        foreach (var language in Enum.GetValues<SystemLanguage>())
        {
            // The texts are static, so they are collected before the next language replaces them.
            TextConst.InitLanguage(language, null);
            texts.AddRange([TextConst.TEXT_3, TextConst.TEXT_4, .. TextConst.TEXTS, .. TextConst.APP_RATING_TXTS]);
        }
        Assert.Equal([], texts.Where(text => !font.CanWrite(text)));
    }
}
