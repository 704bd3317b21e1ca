using Style = Brambletown.Game.ItemData.HOLD_HAND_STATE;

namespace Brambletown.Game;

/// <summary>How an arm is bent while it holds something, in degrees. The content builder lays a drawing's grip into the hand by it.</summary>
/// <param name="IsMirrored">The lower arm is mirrored, and with it what the hand holds.</param>
public readonly record struct HoldPose(float Upper, float Lower, bool IsMirrored)
{
    /// <summary>The hand's "TakePoint" is turned by this, the sum of both angles of the normal hold, so that things hang straight in it.</summary>
    public const float TakePointAngle = 110;

    /// <summary>The arm that hangs down, as it does with an item whose <c>holdType</c> is Upright.</summary>
    public static HoldPose AtRest(bool isChild) => new(isChild ? 45 : 30, 0, false);

    /// <param name="isRealTakeItem">False for the second hand at a thing that needs both.</param>
    public static HoldPose Of(Style style, bool isChild, bool isRealTakeItem = true)
    {
        var normal = new HoldPose(AtRest(isChild).Upper, isChild ? 65 : 80, true);
        return style switch
        {
            Style.TwoHand1 => normal with { Lower = 110 },
            Style.TwoHand2 => normal with { IsMirrored = isRealTakeItem },
            Style.TwoHand3 => new(40, -90, false),
            Style.PlayBall => normal with { Lower = 40 },
            Style.TwoHand4 => new(45, isRealTakeItem ? -80 : -120, false),
            Style.TakeState1 => new(normal.Upper + 10, 0, false),
            Style.TakeState2 => normal with { Lower = isChild ? 80 : 100 },
            Style.TwoHand5 => new(55, -88, false),
            Style.TwoHand6 => AtRest(isChild),
            Style.TwoHand7 => new(60, 60, true),
            Style.TwoHand8 => new(35, 0, false),
            Style.TwoHand9 => new(55, -70, false),
            Style.TwoHand10 => normal with { Lower = isChild ? 70 : 125 },
            _ => normal,
        };
    }

    public static bool NeedsBothHands(Style style) =>
        style is Style.TwoHand1 or Style.TwoHand2 or Style.TwoHand7 or Style.TwoHand10 || IsBeforeBody(style);

    /// <summary>Both arms are before the body then.</summary>
    public static bool IsBeforeBody(Style style) => style is Style.TwoHand3 or Style.TwoHand4 or Style.TwoHand5 or Style.TwoHand6 or Style.TwoHand9;
}
