namespace Brambletown.Game;

/// <summary>
/// A basketball hoop: whatever lands in it falls out below, and the net swishes. <c>scriptParams</c> may name another item, drawn
/// behind it, whose "Anim" plays along.
/// </summary>
[ScriptType(ItemScriptTypeConst.BASKETBALL_HOOP), Needs("Model/DownPoint")]
public class BasketballHoopItem : BaseItem
{
    Node downPoint = null!;
    HoopNet net = null!;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        downPoint = Child("DownPoint");
        net = new(model?.Find("Anim"), frontMask);
    }

    public override void LateTick()
    {
        base.LateTick();
        foreach (var ball in childItems.LastFirst)
        {
            if (!ball.IsStatic()) continue;
            ReleaseAttachItem(ball);
            ball.DropDown(new(ball.GetPosition().X, downPoint.Position.Y), isChosen: false);
            var hasBegun = net.Swish();
            if (!net.IsFlipBook) continue;
            // While the net still moves, only one ball a frame gets through.
            if (!hasBegun) return;
            Sound(AudioConst.BASKETBALL_HOOP);
            if (!Params.IsEmpty) Partner<BaseItem>(Params.Whole)?.model?.Find("Anim")?.GetComponent<FrameAnimation>()?.Play(isLoop: false);
        }
    }
}
