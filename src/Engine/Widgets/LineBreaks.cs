using System.Text;

namespace Brambletown.Engine;

/// <summary>Where a line may end. Europeans and Koreans break between words, Chinese and Japanese nearly anywhere.</summary>
static class LineBreaks
{
    const string NeverFirst = "!%),.:;?]}»’”‰′″℃…‥·–"
        + "、。〉》」』】〕〗〙〟゛゜ヽヾゝゞ々〻ー・"
        + "ぁぃぅぇぉっゃゅょゎゕゖァィゥェォッャュョヮヵヶ"
        + "！％），．：；？］｝｡｣､";

    const string NeverLast = "([{«‘“¿¡„$£¥€#@" + "〈《「『【〔〖〘〝" + "（［｛｢＄￥＃";

    /// <summary>May a line end after one sign, and the next one begin with the other?</summary>
    public static bool Allows(Rune before, Rune after)
    {
        if (Rune.IsWhiteSpace(after) || IsOneOf(after, NeverFirst)) return false;
        if (IsBreakingSpace(before)) return true;
        if (IsOneOf(before, NeverLast)) return false;
        return before.Value is '-' or '—' ? Rune.IsLetter(after) : IsAsian(before) || IsAsian(after);
    }

    /// <summary>The others hold together what belongs together, such as a number and its unit.</summary>
    static bool IsBreakingSpace(Rune sign) => Rune.IsWhiteSpace(sign) && sign.Value is not (0xA0 or 0x202F) || sign.Value == 0x200B;

    static bool IsOneOf(Rune sign, string signs) => sign.IsBmp && signs.Contains((char)sign.Value);

    static bool IsAsian(Rune sign) => sign.Value is (>= 0x2E80 and <= 0x312F) or (>= 0x3190 and <= 0x9FFF)
        or (>= 0xF900 and <= 0xFAFF) or (>= 0xFF00 and <= 0xFFEF) or (>= 0x20000 and <= 0x3FFFF);
}
