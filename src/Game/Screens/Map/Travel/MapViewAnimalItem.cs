namespace Brambletown.Game;

/// <summary>A <see cref="MapViewWalker"/> of two flip-books, "Stand" and "Walk".</summary>
[Needs("Stand", "Walk")]
public sealed class MapViewAnimalItem : MapViewWalker
{
    /// <summary>1 if it is drawn looking to the left, or else -1.</summary>
    public int xDir = 1;

    Node? stand, walk;

    private protected override int DrawnDir => -xDir;

    public override void OnCreate() => (stand, walk) = (Node.Find("Stand"), Node.Find("Walk"));

    private protected override void Show(bool isStanding)
    {
        stand.SetObjectActive(isStanding);
        walk.SetObjectActive(!isStanding);
        (isStanding ? stand : walk)?.GetComponent<UIFrameAnimation>()?.Play(isLoop: true);
    }
}
