using System.Globalization;

namespace Brambletown.Game;

/// <summary>
/// A Chinese resident identity number (GB 11643-1999): six digits for the place, eight for the day of birth, three that
/// count, and a check character.
/// </summary>
static class IdentityNumber
{
    const int Length = 18, BirthAt = 6;

    /// <summary>By the remainder of the weighted sum.</summary>
    const string CheckCharacters = "10x98765432";

    /// <summary>None if the number is too short or too long, or has no digits there.</summary>
    public static int? BirthYear(string number) =>
        number.Length == Length && int.TryParse(number.AsSpan(BirthAt, 4), NumberStyles.None, CultureInfo.InvariantCulture, out var year) ? year : null;

    public static bool CheckChinaIDCardNumberFormat(string idCardNumber)
    {
        if (idCardNumber.Length != Length) return false;
        var digits = idCardNumber[..^1];
        if (!digits.All(char.IsAsciiDigit) || !IsRegion(int.Parse(digits[..2], CultureInfo.InvariantCulture))) return false;
        if (!DateOnly.TryParseExact(digits.AsSpan(BirthAt, 8), "yyyyMMdd", CultureInfo.InvariantCulture, DateTimeStyles.None, out _)) return false;
        // ISO 7064 MOD 11-2: each digit weighs twice as much as the one after it.
        var remainder = digits.Aggregate(0, (sum, digit) => (sum + digit - '0') * 2 % 11);
        return char.ToLowerInvariant(idCardNumber[^1]) == CheckCharacters[remainder];
    }

    static bool IsRegion(int code) => code is (>= 11 and <= 15) or (>= 21 and <= 23) or (>= 31 and <= 37) or (>= 41 and <= 46)
        or (>= 50 and <= 54) or (>= 61 and <= 65) or 71 or 81 or 82 or 91;
}
