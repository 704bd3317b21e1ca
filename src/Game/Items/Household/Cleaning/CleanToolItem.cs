/*
 * Cleans rubbish under a dragged tool and decides when its hum and drag effect run. In each
 * dragged frame LateTick calls Scrub, which holds one target and counts down to its cleaning;
 * OnLetGo cleans that target early. The rest turns on canOC, read once in Init. With it, the saved
 * switch state drives Run and the inherited drag hooks are muted; without it, those hooks work,
 * and dragging a character who holds the tool calls Run.
 */
using System.Text.Json.Nodes;

namespace Brambletown.Game;

/// <summary>
/// A mop or a vacuum cleaner: dragged over rubbish, it cleans one piece a second. Its row's dragEfc and dragSound run while it is
/// carried, also by somebody who is. With "OC" in its scriptParams a tap switches them instead, and "Light/On" and "Light/Off".
/// </summary>
[ScriptType(ItemScriptTypeConst.CLEAN_TOOL), Needs("Model/CheckArea")]
public class CleanToolItem : BaseItem
{
    const float ScrubTime = 1;

    readonly List<RubbishItem> rubbishs = [];
    BoxCollider checkColl = null!;
    RubbishItem? targetItem;
    Countdown scrub;
    bool canOC;

    public StateEnum state { get; private set; }

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        checkColl = Child<BoxCollider>("CheckArea");
        // Scrub only measures this box, so its node can stay inactive.
        checkColl.Node.Active = false;
        canOC = Params.Has("OC");
        // canOC must be set before this, as SetState returns at once without it. A tool saved
        // switched on runs again from here.
        SetState((StateEnum)CheckedIndex(data.state, count: 2));
    }

    public override void LateTick()
    {
        base.LateTick();
        if (isDrag) Scrub();
    }

    /// <summary>
    /// Let go 0.4 seconds into a piece, and it is cleaned without the remaining 0.6.
    /// </summary>
    public override void OnLetGo() => targetItem?.Clean();

    public override void TouchUp(TouchEventData touchEventData)
    {
        base.TouchUp(touchEventData);
        // OnLetGo reads the target, so it is forgotten only after the base has handled the
        // release.
        targetItem = null;
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        if (!canOC)
        {
            Give();
            return;
        }
        Sound(AudioConst.BTN_1);
        SetState(state == StateEnum.Open ? StateEnum.Close : StateEnum.Open);
    }

    /// <summary>A tool without a switch ignores it.</summary>
    public void SetState(StateEnum val)
    {
        if (!canOC) return;
        state = val;
        ShowEither(val == StateEnum.Open, model?.Find("Light/On"), model?.Find("Light/Off"));
        Run(val == StateEnum.Open);
    }

    public override void OnParentDrag()
    {
        base.OnParentDrag();
        if (!canOC && ParentIsCharacter()) Run(true);
    }

    public override void OnParentReleaseDrag()
    {
        base.OnParentReleaseDrag();
        if (!canOC && ParentIsCharacter()) Run(false);
    }

    public override void ReleaseAttachItem(BaseItem item)
    {
        if (!canOC) Run(false);
        base.ReleaseAttachItem(item);
    }

    public override void PlayDragEffect(double z, int sortType)
    {
        // Otherwise a drag would start the effect while the switch is off.
        if (!canOC) base.PlayDragEffect(z, sortType);
    }

    public override void StopDragEffect()
    {
        if (!canOC) base.StopDragEffect();
    }

    public override void PlayDragSound()
    {
        if (!canOC) base.PlayDragSound();
    }

    public override void StopDragSound()
    {
        if (!canOC) base.StopDragSound();
    }

    public override void DestroySelf()
    {
        Run(false);
        base.DestroySelf();
    }

    public override void PackData(JsonObject json)
    {
        base.PackData(json);
        if (canOC) PackArchiveData(json, AttributeName.STATE, (int)state);
    }

    void Run(bool on)
    {
        Hum(itemData.dragSound, on);
        // These calls go to the base because the overrides here do nothing for a tool with a
        // switch.
        if (!on) base.StopDragEffect();
        else if (!IsOnlyShown) base.PlayDragEffect(-ZAxisConst.ITEM_INSIDE_EFC, 0);
    }

    /// <summary>It stays with one piece for as long as that lies under it.</summary>
    void Scrub()
    {
        ItemsIn(Area.Upright(checkColl), rubbishs, static rubbish => rubbish.state == RubbishItem.State.Full);
        // A piece left after 0.7 seconds loses that progress: coming back to it starts a full
        // second again.
        if (targetItem == null || !rubbishs.Contains(targetItem))
        {
            targetItem = rubbishs.Count > 0 ? rubbishs[0] : null;
            scrub.Start(ScrubTime);
        }
        if (targetItem == null || !scrub.Ends()) return;
        targetItem.Clean();
        targetItem = null;
    }
}
