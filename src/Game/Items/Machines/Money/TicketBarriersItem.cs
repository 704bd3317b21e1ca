namespace Brambletown.Game;

/// <summary>
/// A ticket gate with two passages. A tap on one, or a ticket on its reader, opens it for three seconds; the other stays shut
/// meanwhile. "AnimL" and "AnimR" are flip-books of the whole gate, of which one is seen at a time; "StateL" and "StateR" are where
/// a finger opens it.
/// </summary>
[ScriptType(ItemScriptTypeConst.TICKET_BARRIERS), Silent(Hook.PlayClickSound)]
[Needs("Model/AnimL", "Model/AnimR", "Model/StateL", "Model/StateR")]
public class TicketBarriersItem : BaseItem
{
    const float OpenTime = 3;

    FrameAnimation frameAnimationL = null!, frameAnimationR = null!, curFrameAnimation = null!;
    Countdown open;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        curFrameAnimation = frameAnimationL = Child<FrameAnimation>("AnimL");
        frameAnimationR = Child<FrameAnimation>("AnimR");
        OnTap("StateL", () => PlayAnimation(left: true));
        OnTap("StateR", () => PlayAnimation(left: false));
    }

    public void PlayAnimation(bool left)
    {
        if (open.IsRunning) return;
        open.Start(OpenTime);
        curFrameAnimation = left ? frameAnimationL : frameAnimationR;
        frameAnimationL.Node.Active = left;
        frameAnimationR.Node.Active = !left;
        curFrameAnimation.Play(isLoop: false);
        DoorSound(itemData.clickSound, opening: true);
    }

    public override void LateTick()
    {
        base.LateTick();
        if (!open.Ends()) return;
        curFrameAnimation.PlayReversed();
        DoorSound(itemData.clickSound, opening: false);
    }
}
