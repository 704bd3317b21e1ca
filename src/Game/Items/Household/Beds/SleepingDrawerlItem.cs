/*
 * A tap on the empty bed flips the saved state at once and starts the slide. The platform switches
 * with it, but the touch shape waits until LateTick finds the animation stopped. Init skips the
 * slide and goes straight to the saved pose.
 */
namespace Brambletown.Game;

/// <summary>A bed that a tap slides out of its chest, and in again once it is empty. People lie on it only while it is out.</summary>
[ScriptType(ItemScriptTypeConst.SLEEPING_DRAWERL), Saves(AttributeName.STATE), Needs("Model/Anim", "Model/Open", "Model/Close")]
public class SleepingDrawerlItem : BaseItem
{
    const string Slide = "action";

    QvAnimation anim = null!;

    public bool isPlayAnim { get; private set; }

    /// <summary>
    /// Only 1 counts as open. During a slide it already holds the goal, so CanLie follows the new
    /// state before the bed has stopped.
    /// </summary>
    public bool isOpen { get => archiveData.state == 1; private set => archiveData.state = value ? 1 : 0; }

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        anim = new(Child("Anim"));
        if (isOpen) anim.GotoLastFrame(Slide);
        else anim.GotoFirstFrame(Slide);
        SetPlatformEnabled(isOpen);
        TakeShape();
    }

    public override bool CanLie(BaseItem item) => isOpen && base.CanLie(item);

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        // A second tap in mid-slide would turn the state round before LateTick has settled the
        // first.
        if (isPlayAnim) return;
        if (!IsNull())
        {
            Give();
            return;
        }
        (isPlayAnim, isOpen) = (true, !isOpen);
        SetChildsColliderEnabled(false);
        SetState(isOpen);
    }

    public override void LateTick()
    {
        base.LateTick();
        if (!isPlayAnim || anim.IsPlaying()) return;
        isPlayAnim = false;
        TakeShape();
        // After opening this undoes the switch-off from QuicklyTouch; after closing the colliders
        // stay off.
        SetChildsColliderEnabled(isOpen);
    }

    public virtual void SetOpenColl() => FeelLike(Child("Open"));

    public virtual void SetCloseColl() => FeelLike(Child("Close"));

    /// <summary>Sets the slide off.</summary>
    public virtual void SetState(bool open)
    {
        if (open) anim.Play(Slide);
        else anim.PlayReversed(Slide);
        SetPlatformEnabled(open);
    }

    void TakeShape()
    {
        if (isOpen) SetOpenColl();
        else SetCloseColl();
    }
}
