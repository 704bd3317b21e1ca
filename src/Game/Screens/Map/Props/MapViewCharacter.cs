namespace Brambletown.Game;

/// <summary>Somebody who waves with the right hand, and blinks.</summary>
[Needs("Eye", "LeftHand", "RightHand")]
public sealed class MapViewCharacter : Component
{
    /// <summary>Degrees to each side, once a second.</summary>
    const float Left = 2, Right = 9;

    Node? eye, leftHand, rightHand;
    float animTimer;
    MapViewBlink blink;

    public override void OnCreate() =>
        (eye, leftHand, rightHand) = (Node.Find("Eye"), Node.Find("LeftHand"), Node.Find("RightHand"));

    public override void Tick()
    {
        animTimer = (animTimer + Clock.FrameTime) % 1;
        var way = 2 * MathUtil.GetHatValue(animTimer) - 1;
        leftHand.SetLocalRotationZ(Left * way);
        rightHand.SetLocalRotationZ(Right * way);
        blink.Step(eye);
    }
}
