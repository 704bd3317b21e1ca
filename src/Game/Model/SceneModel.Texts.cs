namespace Brambletown.Game;

// What the dialogs say, in the player's language.
public sealed partial class SceneModel
{
    /// <summary>The list of other games, as JSON (<see cref="PromoEntry"/>). The game brings none.</summary>
    public string? promoTxt;

    TextData[] textConfig = [];

    /// <summary>A language that the table doesn't have is shown in English.</summary>
    public void ParseTextConfig(TableStream stream) => SetTextConfig(TextData.Table.Read(stream));

    void SetTextConfig(TextData[] rows)
    {
        textConfig = rows;
        var language = Host.Current.Options.Language;
        var row = Find(language);
        if (row == null)
        {
            Log.Error("没有找到对应版本翻译！ (no texts in this language: English is used)");
            language = SystemLanguage.English;
            row = Find(language);
        }
        TextConst.InitLanguage(language, row);

        TextData? Find(SystemLanguage wanted) =>
            Array.Find(rows, row => row.language == TextConst.GetLanguageName(wanted));
    }
}
