/*
 * Holds how far expression sprites are drawn off their usual place, by expression number, in
 * tables for brow, eye, mouth and mask at three ages. GetOffset asks the tables in turn, adult
 * first and baby last, and stops at the first answer that isn't null. If no table has one it
 * returns Vector2.Zero, so the sprite stays where it is. The drawing code must subtract the
 * result: adult eye 28 with (0, 0.14) goes 0.14 down the y axis.
 */
namespace Brambletown.Game;

// Where the sprites of the 32 expressions sit: a few are drawn a little off the place of the eyes or the mouth.
public static partial class FaceConst
{
    /// <summary>
    /// The tables below use numbers from 1 to 31, all under this count.
    /// </summary>
    public const int EXPRESSION_NUM = 32;

    /// <summary>
    /// Numbers with the same offset share an entry: 22 and 23 are both off by -0.025.
    /// </summary>
    internal static readonly ExpressionSprites adultBrow = new("ex_brow_")
    {
        [1] = (0, 0.04f),
        [8] = (0, -0.047f),
        [19] = (0, 0.05f),
        [21] = (0, -0.08f),
        [22, 23] = (0, -0.025f),
        [24] = (0, -0.04f),
        [29] = (0, 0.08f),
        [30] = (0, 0.02f),
    };

    /// <summary>
    /// Only 7 is off sideways as well.
    /// </summary>
    internal static readonly ExpressionSprites adultEye = new("ex_eye_")
    {
        [2] = (0, 0.06f),
        [6, 19] = (0, 0.053f),
        [7] = (-0.023f, 0.02f),
        [8, 17, 18, 23] = (0, 0.03f),
        [9, 11, 15, 22, 27] = (0, 0.02f),
        [14] = (0, 0.063f),
        [16] = (0, 0.04f),
        [28] = (0, 0.14f),
        [29] = (0, 0.084f),
        [30] = (0, 0.013f),
    };

    /// <summary>
    /// The numbers in Bare have no offset in this table.
    /// </summary>
    internal static readonly ExpressionSprites adultMouth = new("ex_mouth_")
    {
        Bare = [24, 31],
        [2, 27, 29] = (0, -0.03f),
        [6, 8] = (0, -0.026f),
        [9, 19, 28] = (0, -0.02f),
        [11] = (0, -0.046f),
        [14] = (0, -0.04f),
        [15, 30] = (0, -0.06f),
        [17, 18] = (0.02f, 0),
        [20] = (0.07f, 0.02f),
        [21] = (0, 0.023f),
        [23] = (-0.03f, -0.04f),
        [26] = (0, -0.132f),
    };

    /// <summary>
    /// Masks are off by much more than other parts, here by 0.3 to 0.691 in y. No number in None
    /// has an offset too.
    /// </summary>
    internal static readonly ExpressionSprites adultMask = new("ex_mask_")
    {
        None = [1, 3, 8, 10, 12, 13],
        [2] = (0, 0.322f),
        [4] = (0, 0.676f),
        [5, 6, 26, 30] = (0, 0.683f),
        [7] = (0, 0.324f),
        [9] = (0, 0.3f),
        [14, 15] = (0, 0.305f),
        [17] = (0, 0.691f),
        [18, 19, 22, 23, 24] = (0, 0.369f),
        [21] = (0, 0.47f),
        [27] = (0, 0.38f),
        [29] = (0.006f, 0.678f),
    };

    /// <summary>
    /// These aren't scaled adult values: 1 has 0.023 against 0.04, and 6 has no adult entry.
    /// </summary>
    internal static readonly ExpressionSprites childBrow = new("child_ex_brow_")
    {
        [1, 19] = (0, 0.023f),
        [2, 3, 4, 5, 7, 8, 10, 12, 14, 16, 29] = (0, -0.04f),
        [6] = (0, 0.05f),
        [11, 15, 18, 20, 24] = (0, -0.02f),
        [13, 21] = (0, -0.07f),
        [26] = (0, -0.035f),
    };

    /// <summary>
    /// 7 keeps the adult x of -0.023, but its y is 0.
    /// </summary>
    internal static readonly ExpressionSprites childEye = new("child_ex_eye_")
    {
        [6] = (0, 0.045f),
        [7] = (-0.023f, 0),
    };

    /// <summary>
    /// 23 equals the adult entry, while 20 has its own.
    /// </summary>
    internal static readonly ExpressionSprites childMouth = new("child_ex_mouth_")
    {
        [7] = (0, -0.023f),
        [8] = (0, -0.014f),
        [9, 16, 19, 24, 27] = (0, -0.02f),
        [11, 29] = (0, -0.038f),
        [14] = (0, -0.03f),
        [15, 26] = (0, -0.056f),
        [17] = (0.024f, -0.018f),
        [20] = (0.043f, -0.007f),
        [23] = (-0.03f, -0.04f),
        [30] = (0, -0.046f),
    };

    /// <summary>
    /// None differs by age: 3 is in the adult one but has an offset here, and 9 the reverse.
    /// </summary>
    internal static readonly ExpressionSprites childMask = new("child_ex_mask_")
    {
        None = [1, 8, 9, 12, 13],
        [2, 7, 14, 15, 18, 19, 20, 21, 22, 23, 24] = (0, 0.256f),
        [3] = (0, 0.322f),
        [4, 26, 29] = (0.007f, 0.512f),
        [5] = (0.003f, 0.506f),
        [6, 17] = (0, 0.518f),
        [27] = (0, 0.269f),
    };

    /// <summary>
    /// 24 has the same offset in babyEye, so brow and eye shift together.
    /// </summary>
    internal static readonly ExpressionSprites babyBrow = new("baby_ex_brow_")
    {
        [17] = (0, 0.02f),
        [21] = (0, -0.07f),
        [24] = (0, -0.02f),
    };

    /// <summary>
    /// Other baby eyes have no entry here.
    /// </summary>
    internal static readonly ExpressionSprites babyEye = new("baby_ex_eye_")
    {
        [21] = (0, -0.034f),
        [24] = (0, -0.02f),
    };

    /// <summary>
    /// 23 is off upwards, unlike the adult and child ones.
    /// </summary>
    internal static readonly ExpressionSprites babyMouth = new("baby_ex_mouth_")
    {
        [20] = (0.015f, 0.041f),
        [23] = (-0.03f, 0.015f),
        [26] = (0, -0.01f),
    };

    /// <summary>
    /// 2 and 7 are in None here, though both have offsets at the other ages.
    /// </summary>
    internal static readonly ExpressionSprites babyMask = new("baby_ex_mask_")
    {
        None = [1, 2, 7, 8, 10, 12, 13],
        [3] = (0, 0.495f),
        [4] = (0.005f, 0.685f),
        [5] = (0.006f, 0.681f),
        [6] = (0.01f, 0.685f),
        [26] = (0, 0.683f),
    };

    /// <summary>Whoever draws such a sprite draws it so much the other way.</summary>
    internal static Vector2 GetOffset(string sprite) =>
        new[] { adultBrow, adultEye, adultMouth, adultMask, childBrow, childEye, childMouth, childMask, babyBrow, babyEye, babyMouth, babyMask }
            .Select(part => part.FindOffset(sprite)).FirstOrDefault(offset => offset != null) ?? Vector2.Zero;
}
