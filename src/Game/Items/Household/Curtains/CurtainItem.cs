/*
 * ChangeNextCurtain records the next design and puts it on the falling curtain, LateTick lowers
 * that over the hanging one, and at the end the hanging one takes its sprite. The saved state is
 * thus already new while the old design still hangs.
 */
namespace Brambletown.Game;

/// <summary>A curtain whose next design comes down over the old one. The designs are the children of "Curtain", which is what falls.</summary>
[Saves(AttributeName.STATE), Needs("Model/Curtain")]
public class CurtainItem : BaseItem
{
    const float UP_POSITION = 8.7f, DOWN_POSITION = 0, FallTime = 4;
    const double Nearer = 0.00001;

    SpriteRenderer hanging = null!, curtain = null!;
    Countdown fall;

    public int curIndex => archiveData.state;

    int curtainAmount => curtain.Node.ChildCount;

    Sprite? Design => curIndex < curtainAmount ? curtain.Node.Children[curIndex].GetComponent<SpriteRenderer>()?.Sprite : null;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        (hanging, curtain) = (Child<SpriteRenderer>(""), Child<SpriteRenderer>("Curtain"));
        curtain.Node.SetLocalZ(-Nearer);
        archiveData.state = CheckedIndex(data.state, curtainAmount);
        // For design 0 the hanging curtain keeps the sprite that the model came with.
        if (curIndex != 0) hanging.Sprite = Design;
    }

    public override void LateTick()
    {
        base.LateTick();
        if (!fall.IsRunning) return;
        // This must happen in the tick in which the falling curtain jumps back up, or the old
        // design would show again.
        if (fall.Ends()) hanging.Sprite = curtain.Sprite;
        curtain.Node.SetLocalY(fall.IsRunning ? float.Lerp(UP_POSITION, DOWN_POSITION, fall.Progress) : UP_POSITION);
    }

    public bool CanChangeCurtain() => !fall.IsRunning;

    public void ChangeNextCurtain()
    {
        if (!CanChangeCurtain()) return;
        // With three designs the index runs 0, 1, 2 and then 0 again.
        archiveData.state = curIndex + 1 < curtainAmount ? curIndex + 1 : 0;
        curtain.Sprite = Design;
        fall.Start(FallTime);
    }
}
