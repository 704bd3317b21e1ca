namespace Brambletown.Game;

public partial class CharacterAnimator
{
    /// <summary>The poses of a whole body.</summary>
    public enum AnimName { Idle, Sit, SitRightA, LieLeft, LieRight, LieCenter, LieCenterB, SitLeftA }
}
