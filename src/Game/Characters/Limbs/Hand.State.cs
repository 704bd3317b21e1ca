/*
 * Lists what an arm can be doing: SetPose picks the angles by it, Move the motion, and LateTick
 * lets the arm swing freely only in some of them.
 */
namespace Brambletown.Game;

public sealed partial class Hand
{
    public enum State
    {
        /// <summary>
        /// Default has the value 0, so a State field that nobody has set holds it.
        /// </summary>
        Default, Take, LieLeft, LieRight, LiftUp, KeepBalance, ClimbLeft, Yoga1, Yoga2, Yoga3, Yoga4, Yoga5, Yoga6, ACTION_A_3,
        Wia2, ACTION_1, ACTION_2, ACTION_3, ACTION_4, ACTION_5, ACTION_6, ACTION_7, ACTION_8, ACTION_9, ACTION_10, ACTION_11,
        ACTION_12, ACTION_13, ACTION_14, ACTION_15, ACTION_16, ACTION_17, ACTION_18, ACTION_19, ACTION_20, ACTION_21, ACTION_22,
        ACTION_23, ACTION_24, ACTION_25, SIT_RIGHT_A, LIFT_UP_A, SIT_LEFT_A, RIDING_A, FITNESS_1, FITNESS_2, FITNESS_3,
        ACTION_A_1, ACTION_A_2, ACTION_A_4,
    }
}
