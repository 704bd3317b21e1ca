namespace Brambletown.Game;

/// <summary>One more seat on a ride, such as a tandem's second saddle. Its rider is astride that ride.</summary>
[ScriptType(ItemScriptTypeConst.RIDE_POINT)]
public class RidePointItem : SaddleItem
{
    public override void CheckRideCharacter()
    {
        var facing = parentItem is RideItem ? parentItem : this;
        if (!isNeedFront) rideCharacter?.SetHalfSideToBack(toBack: true, isLeft: !facing.IsFrontSide(), parentItem);
    }
}
