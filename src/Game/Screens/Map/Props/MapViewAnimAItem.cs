namespace Brambletown.Game;

/// <summary>Somebody whose hands sway slowly, such as a scarecrow in the wind.</summary>
[Needs("LeftHand", "RightHand")]
public sealed class MapViewAnimAItem : Component
{
    /// <summary>Degrees that a hand is raised on average, and as many up and down from there.</summary>
    const float Left = 3, Right = 10;

    Node? leftHand, rightHand;
    float animTimer;

    public override void OnBegin() => (leftHand, rightHand) = (Node.Find("LeftHand"), Node.Find("RightHand"));

    public override void LateTick()
    {
        animTimer = (animTimer + Clock.FrameTime) % MathF.Tau;
        var raised = 1 + MathF.Sin(animTimer);
        leftHand.SetLocalRotationZ(Left * raised);
        rightHand.SetLocalRotationZ(Right * raised);
    }
}
