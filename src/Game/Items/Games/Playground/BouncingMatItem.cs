namespace Brambletown.Game;

/// <summary>A trampoline: what stands on it bounces until it is taken off, and a fat pet gets thin. "Anim" is the mat's flip-book.</summary>
[Silent(Hook.DragSound), Needs("Model/Anim")]
public abstract class BouncingMatItem : BaseItem
{
    const float SlimmingTime = 2;

    FrameAnimation? anim;
    BaseItem? targetItem;
    Metronome slimming;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        anim = Child<FrameAnimation>("Anim");
    }

    public override bool AttachItem(BaseItem? item, DepthType depthType, AttachType attachType, bool updatePosition, int attachTypeIndex)
    {
        if (!base.AttachItem(item, depthType, attachType, updatePosition, attachTypeIndex: -1)) return false;
        targetItem = item;
        slimming.Reset();
        return true;
    }

    public override void ReleaseAttachItem(BaseItem item)
    {
        base.ReleaseAttachItem(item);
        targetItem = null;
    }

    public override void LateTick()
    {
        base.LateTick();
        if (targetItem == null) return;
        if (targetItem.moveAnimType == MoveAnimType.Static)
        {
            anim?.Play(isLoop: false);
            PlayAudio(AudioConst.TRAMPOLINE_1, isLoop: false);
            Bounce(targetItem);
        }
        if (slimming.Every(SlimmingTime)) GameUtil.TurnToThin(targetItem);
    }

    /// <summary>Sends up what has just landed.</summary>
    protected abstract void Bounce(BaseItem item);
}
