/*
 * Holds one language's dialog texts, which Table binds by reference as a row for the parsers in
 * Tables.
 */
namespace Brambletown.Game;

/// <summary>The texts of one language that the dialogs show.</summary>
public sealed class TextData
{
    /// <summary>
    /// The order of these calls is the order of the columns, whatever the order of the fields
    /// below; skipped columns keep their place through UnusedTexts.
    /// </summary>
    public static readonly FieldList<TextData> Table = new FieldList<TextData>("text")
        .Text(t => ref t.language).UnusedTexts(58).Text(t => ref t.privacyTxt)
        .Text(t => ref t.msgCantOpen).Text(t => ref t.msgRunsAlready).Text(t => ref t.msgCantSave).Text(t => ref t.msgFilesDamaged)
        .Text(t => ref t.resetTxt1).UnusedTexts(2)
        .Text(t => ref t.msg1).Text(t => ref t.msg2).Text(t => ref t.msg3).Text(t => ref t.msg4).UnusedTexts(2);

    /// <summary>
    /// Empty rather than null until a row is read.
    /// </summary>
    public string language = "", privacyTxt = "", resetTxt1 = "", msg1 = "", msg2 = "", msg3 = "", msg4 = "";
    public string msgCantOpen = "", msgRunsAlready = "", msgCantSave = "", msgFilesDamaged = "";
}
