namespace Brambletown.Game;

public partial class BaseItem
{
    /// <summary>The way in which a thing hangs on its parent. Saved worlds and tables hold these numbers.</summary>
    public enum AttachType
    {
        None = 0,
        Place = 1,
        PlacePoint = 2,
        LeftHandTake = 3,
        RightHandTake = 4,
        Sit = 5,
        LieLeft = 6,
        LieRight = 7,
        PutHead = 8,
        PutFace = 9,
        PutBody = 10,
        Wear = 11,
        StackUp = 12,
        Pack = 13,
        LieCenter = 14,
        PutLeftHand = 15,
        PutRightHand = 16,
        PutLeftLeg = 17,
        PutRightLeg = 18,
        LieLeftPlace = 19,
        LieCenterB = 20,
        PlaceUpperPoint = 21,
        PlaceCenterPoint = 22,
        LieRightPlace = 23,
        LieCenterPlace = 24,
    }
}
