namespace Brambletown.Game;

/// <summary>Texts of screens and dialogs in the player's language. Until one is chosen they are English.</summary>
public static class TextConst
{
    /// <summary>Asks for the year of birth; <see cref="TEXT_4"/> is the note below.</summary>
    public static string TEXT_3 => Current.texts.BirthYearPrompt;
    public static string TEXT_4 => Current.texts.BirthYearNote;

    /// <summary>The warning before the whole world starts anew.</summary>
    public static IReadOnlyList<string> TEXTS => Current.texts.Warnings;
    public static IReadOnlyList<string> APP_RATING_TXTS => Current.texts.RatingRequests;

    /// <summary>What the dialogs say.</summary>
    public static TextData txtData => Current.row;

    /// <summary>How the text table names a language; it has English for all that it doesn't know.</summary>
    public static string GetLanguageName(SystemLanguage language) => LanguageTexts.Of(language).Code;

    /// <summary>Chooses the language. Without a row of the text table the dialogs speak English.</summary>
    public static void InitLanguage(SystemLanguage language, TextData? row)
    {
        Current.texts = LanguageTexts.Of(language);
        Current.row = row ?? english;
    }

    static readonly TextData english = new()
    {
        language = LanguageTexts.Of(SystemLanguage.English).Code,
        privacyTxt = "Your town stays on this device.\nThe game collects nothing, sends nothing and shows no advertising.",
        resetTxt1 = "This house will be taken down, and all the things in it will be gone!",
        msg1 = "The game has to close now. Your town is saved.",
        msg2 = "Waiting for the network",
        msg3 = "Your town could not be saved just now.",
        msgCantOpen = "Your town can’t be opened just now. Nothing is lost.\nPlease try again later.",
        msgRunsAlready = "The game is running already.\nPlease play on in its other window.",
        msgCantSave = "Your town can’t be saved:\nthe disk is full, or the folder is protected.",
        msgFilesDamaged = "Some files of the game are missing or damaged.\nPlease install it again. Your town is safe.",
        msg4 = "Your town can’t be read, so a new one begins.\nThe old file is kept.",
    };

    static Chosen Current => Host.Current.Get<Chosen>();

    sealed class Chosen
    {
        public LanguageTexts texts = LanguageTexts.Of(SystemLanguage.English);
        public TextData row = english;
    }
}
