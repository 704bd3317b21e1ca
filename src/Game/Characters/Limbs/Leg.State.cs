/*
 * Lists the states that SetPose turns into a posture and Move animates; a value neither one
 * handles, such as Wia2, changes nothing there.
 */
namespace Brambletown.Game;

public sealed partial class Leg
{
    public enum State
    {
        Default, ReadyToSit, Sit, LieLeft, LieRight, KeepBalance, LeftLiftUpA, RightLiftUpA, ClimbLeft, Yoga1, Yoga2, Yoga3, Yoga4,
        Yoga5, Yoga6, ACTION_A_3, Wia2, ACTION_1, ACTION_2, ACTION_3, ACTION_4, ACTION_16, ACTION_17, ACTION_19, ACTION_20,
        ACTION_22, ACTION_23, ACTION_24, ACTION_25, SitRightA, RightBendA, SitLeftA, RidingA, FITNESS_1, ACTION_A_1, ACTION_A_2,
        ACTION_A_4,
    }
}
