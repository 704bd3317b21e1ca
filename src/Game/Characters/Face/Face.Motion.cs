/*
 * Plays the short movement of a new expression on eyes, brows, mouth and mask. StartExMotion
 * resets the timer and scales and decides from GetMotion whether there is anything to play;
 * LateTick then calls LateTickExpression for as long as isPlayExAnim holds. Both read the current
 * expression, so it must be set before StartExMotion runs.
 */
namespace Brambletown.Game;

// A new expression comes with a short movement: the brows go up, the eyes narrow, the blush grows.
public sealed partial class Face
{
    bool isPlayExAnim;
    float exAnimTimer;

    void StartExMotion()
    {
        exAnimTimer = 0;
        eyeSprite?.Node.SetLocalScaleXY(1);
        mouthSprite?.Node.SetLocalScaleXY(1);
        isPlayExAnim = GetMotion(expression).Speed > 0;
        // With a movement the mask starts unseen and LateTickExpression fades it in. Without one,
        // nothing there would raise it later, so it is full at once.
        exMaskSprite.SetSpriteAlpha(isPlayExAnim ? 0 : 1);
    }

    void LateTickExpression()
    {
        var motion = GetMotion(expression);
        exAnimTimer += motion.Speed * Clock.FrameTime;
        var time = MathF.Min(exAnimTimer, 1);
        var (wave, size) = (MathF.Sin(MathF.PI * time), OfAge(1, 0.8f, 0.6f));
        // The wave goes 0, 1, 0, so what it moves ends where it began. E9 instead opens the eyes
        // from 0.4 of their height, overshoots to 1.2 near time 0.68 and ends at 0.4 + 0.8 *
        // sin(2.3), about 1.
        var eyeHeight = expression == Expression.E9 ? 0.4f + 0.8f * MathF.Sin(2.3f * time) : 1 + motion.EyeHeight * wave;
        eyeSprite?.Node.SetLocalScaleXY(1 + motion.EyeWidth * wave, eyeHeight);
        browSprite?.Node.SetLocalY((OfExpression(looks.exBrow)?.y ?? 0) + motion.Brow * size * wave);
        mouthSprite?.Node.SetLocalScaleY(1 + motion.MouthHeight * wave);
        exMaskSprite.SetSpriteAlpha(time);
        // Whoever is that cold shivers until they are told to stop.
        if (expression != Expression.E29) isPlayExAnim = exAnimTimer < 1;
        else if (mouthState == MouthState.Normal)
            mouthSprite?.Node.SetLocalXY(Shiver() * size, (OfExpression(looks.exMouth)?.y ?? 0) + Shiver() * size);

        static float Shiver() => Chance.Range(-0.01f, 0.01f);
    }

    static Motion GetMotion(Expression expression) => expression switch
    {
        Expression.E1 => new(Brow: 0.05f, EyeHeight: 0.05f) { EyeWidth = 0.05f, Speed = 2 },
        Expression.E2 => new(0.03f) { Speed = 2 },
        Expression.E3 => new(-0.03f, -0.2f),
        Expression.E4 or Expression.E5 or Expression.E7 or Expression.E8 or Expression.E10 or Expression.E13 or Expression.E14
            or Expression.E15 or Expression.E16 or Expression.E17 => new(-0.05f, -0.4f),
        Expression.E6 or Expression.E18 => new(0.03f, 0.2f),
        Expression.E9 or Expression.E11 => new(0.03f, MouthHeight: 0.2f),
        Expression.E19 or Expression.E23 => new(0.05f),
        Expression.E21 => new(-0.03f, -0.3f, -0.3f),
        Expression.E22 or Expression.E24 or Expression.E26 or Expression.E27 => new(-0.02f, -0.2f),
        Expression.E29 => new(0.03f),
        Expression.E30 => new(-0.02f, -0.2f, 0.1f),
        _ => default,
    };

    /// <summary>How far the brows go up, and by how much eyes and mouth grow, in the middle of the movement.</summary>
    readonly record struct Motion(float Brow, float EyeHeight = 0, float MouthHeight = 0)
    {
        public float EyeWidth { get; init; }
        /// <summary>
        /// At 1.5 a movement takes two thirds of a second. The default in GetMotion skips this
        /// initialiser and has Speed 0, which tells StartExMotion that there is nothing to play.
        /// </summary>
        public float Speed { get; init; } = 1.5f;
    }
}
