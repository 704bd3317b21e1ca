/*
 * Shows one of two child nodes and plays its flip-book, while the base class times the standing
 * and asks GoOn each frame whether the jump is over.
 */
namespace Brambletown.Game;

/// <summary>A <see cref="MapViewAnimal"/> that jumps now and then: its flip-book "Jump" is played once.</summary>
[Needs("Stand", "Jump")]
public sealed class MapViewAnimalBItem : MapViewAnimal
{
    Node? stand, jump;
    UIFrameAnimation? standAnim, jumpAnim;

    public override void OnCreate()
    {
        (stand, jump) = (Node.Find("Stand"), Node.Find("Jump"));
        (standAnim, jumpAnim) = (stand?.GetComponent<UIFrameAnimation>(), jump?.GetComponent<UIFrameAnimation>());
    }

    private protected override void Show(bool isStanding)
    {
        stand.SetObjectActive(isStanding);
        jump.SetObjectActive(!isStanding);
        if (isStanding) standAnim?.Play(isLoop: true);
        else
        {
            jumpAnim?.GotoFirstFrame();
            jumpAnim?.Play(isLoop: false);
        }
    }

    /// <summary>
    /// Also true when there is no jump animation, so the animal stands again on the next frame.
    /// </summary>
    private protected override bool GoOn() => jumpAnim is not { isPlaying: true };
}
