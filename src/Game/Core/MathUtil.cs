namespace Brambletown.Game;

public static class MathUtil
{
    const string allChars = "0123456789abcdefghijklmnopqrstuvwxyz";

    /// <summary>A zigzag between 1 and -1 that repeats every 4: 0 at 0, up to 1 at 1, down to -1 at 3.</summary>
    public static float GetCurveValue(float val) => (val % 4) switch
    {
        <= 1 and var rising => rising,
        <= 3 and var falling => 2 - falling,
        var rising => rising - 4,
    };

    /// <summary>From 0 straight up to 1 and back, for each whole number; below zero the same downwards.</summary>
    public static float GetHatValue(float val) => MathF.CopySign(1 - MathF.Abs(2 * MathF.Abs(val % 1) - 1), val);

    /// <summary>The direction from one point to the other in degrees: 0 is up, 90 to the right.</summary>
    public static float CalTwoPointAngle(Vector2 from, Vector2 to)
    {
        var way = to - from;
        // Two points that nearly touch have no direction.
        if (way.Length() <= 0.00001f) return 0;
        var angle = MathF.Atan2(way.X, way.Y) * 180 / MathF.PI;
        return angle < 0 ? angle + 360 : angle;
    }

    /// <summary>An id for a new thing in the saved world.</summary>
    public static string GernerateRandomTicks()
    {
        var index = GetRandomTicksIndex();
        return $"{CovertToString(Clock.LocalTime.Ticks + Host.Current.Get<Counter>().rounds, 36)}{index}{GetRandomString(2)}";
    }

    /// <summary>Whether two of these ids were made within a few seconds.</summary>
    public static bool AreOfOneMoment(string id, string other)
    {
        // The last five digits of the time count seconds and less.
        const int digits = 7;
        return string.CompareOrdinal(id, 0, other, 0, digits) == 0;
    }

    /// <summary>Counts from 1 to 99 and then from 0 again, for ids made at the same moment.</summary>
    public static int GetRandomTicksIndex()
    {
        var counter = Host.Current.Get<Counter>();
        counter.value = (counter.value + 1) % 100;
        if (counter.value == 0) counter.rounds++;
        return counter.value;
    }

    public static string GetRandomString(int length) => string.Create(Math.Max(length, 0), 0, (text, _) =>
    {
        foreach (ref var letter in text) letter = allChars[Chance.Range(0, allChars.Length)];
    });

    /// <summary>The number written in a base from 2 to 36.</summary>
    public static string CovertToString(long num, int toBase)
    {
        ArgumentOutOfRangeException.ThrowIfNegative(num);
        ArgumentOutOfRangeException.ThrowIfLessThan(toBase, 2);
        ArgumentOutOfRangeException.ThrowIfGreaterThan(toBase, allChars.Length);
        Span<char> digits = stackalloc char[64];
        var start = digits.Length;
        do
        {
            digits[--start] = allChars[(int)(num % toBase)];
            num /= toBase;
        }
        while (num > 0);
        return new string(digits[start..]);
    }

    /// <summary>Moves a value towards its target by so much a second, and no further.</summary>
    public static void Lerp(ref float curVal, float targetVal, float speed) =>
        curVal = Toward(curVal, targetVal, speed * Clock.FrameTime);

    /// <summary>One step towards the target, and no further.</summary>
    public static float Toward(float from, float to, float step) =>
        from > to ? MathF.Max(from - step, to) : MathF.Min(from + step, to);

    /// <summary>The same in the plane: the last step ends exactly on the target.</summary>
    public static Vector2 Toward(Vector2 from, Vector2 to, float step)
    {
        var far = Vector2.Distance(from, to);
        return far <= step || far == 0 ? to : from + (to - from) * (step / far);
    }

    /// <summary>The last number in a text, such as "12" in "seat3_12b"; empty when there is none.</summary>
    public static string GetLastNumByStr(string str)
    {
        var end = str.Length;
        while (end > 0 && !char.IsDigit(str[end - 1])) end--;
        var start = end;
        while (start > 0 && char.IsDigit(str[start - 1])) start--;
        return str[start..end];
    }

    sealed class Counter
    {
        public int value;

        /// <summary>How often it has started over. A full place is made within one moment; so many ticks later the numbers are new again.</summary>
        public int rounds;
    }
}
