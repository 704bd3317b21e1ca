namespace Brambletown.Game;

/// <summary>A <see cref="MapViewWalker"/> with a skeleton.</summary>
public sealed class MapViewAnimalCItem : MapViewWalker
{
    /// <summary>1 if it is drawn looking to the right, or else -1.</summary>
    public int xDir = 1;

    public string standAnimName = "", walkAnimName = "";

    SkeletalAnimation? skel;

    private protected override int DrawnDir => xDir;

    public override void OnBegin()
    {
        skel = Node.GetComponentInTree<SkeletalAnimation>();
        base.OnBegin();
    }

    private protected override void Show(bool isStanding) =>
        skel?.State?.StartOver(isStanding ? standAnimName : walkAnimName, loop: true);
}
