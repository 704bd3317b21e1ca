/*
 * Lights a row of lamps and switches the animations of partner items while a person stands on one
 * chosen child. The attach and release calls set itemCharacter, and ApplyState derives the saved
 * state and the animations from it. LateTick then runs the lights for as long as somebody is
 * there. ResetState looks up the partners and finds people who were already in place.
 */
namespace Brambletown.Game;

/// <summary>
/// While somebody stands on a certain thing that it carries, its lights chase one another and its fountains play "action2" instead of
/// "action1". <c>scriptParams</c> lists the id of that thing, and then those of the fountains.
/// </summary>
[ScriptType(ItemScriptTypeConst.POOL_CONTROL), Saves(AttributeName.STATE), Needs("Model/Front/Light")]
public class PoolControlItem : BaseItem
{
    const float LightInterval = 0.5f;

    string childID = "";
    Node lights = null!;
    SkeletalAnimation?[] anims = [];
    CharacterItem? itemCharacter;
    float flickerTimer;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        (childID, lights) = (Params.Text(0), Child("Front/Light"));
    }

    public override void ResetState()
    {
        base.ResetState();
        anims = [.. Params.Texts().Skip(1).Select(id => Partner<BaseItem>(id)?.model?.Find("Spine")?.GetComponent<SkeletalAnimation>())];
        // They may have been put on the child before that was put here.
        FindCharacters(this);
        ApplyState();
    }

    public override void OnChildAttachItem(BaseItem child, BaseItem item, AttachType attachType)
    {
        base.OnChildAttachItem(child, item, attachType);
        // Welcome also takes away the use of the hands, so the id is compared first to spare
        // people on other children.
        if (child.itemData.id != childID || !Welcome(item)) return;
        foreach (var held in item.childItems.LastFirst)
        {
            // Only things held in a hand are dropped; whatever else the person carries stays on.
            if (held.attachType is not (AttachType.LeftHandTake or AttachType.RightHandTake)) continue;
            item.ReleaseAttachItem(held);
            held.DropDown(held.GetPosition().XY - new Vector2(0, 0.3f));
        }
        ApplyState();
    }

    public override void OnChildReleaseAttachItem(BaseItem child, BaseItem item)
    {
        base.OnChildReleaseAttachItem(child, item);
        if (child.itemData.id != childID || item is not CharacterItem person) return;
        person.isLeftHandCanTake = person.isRightHandCanTake = true;
        // Anyone who leaves gets their hands back, but only the person welcomed last ends the
        // show.
        if (person != itemCharacter) return;
        itemCharacter = null;
        ApplyState();
    }

    public override void LateTick()
    {
        base.LateTick();
        if (itemCharacter == null) return;
        flickerTimer += Clock.FrameTime;
        // With four lights, they come on at 0, 0.5, 1 and 1.5 seconds and stay lit. At 2 the timer
        // jumps to -0.5, which keeps them all dark for half a second.
        for (var i = 0; i < lights.ChildCount; i++) lights.Children[i].Active = flickerTimer >= LightInterval * i;
        if (flickerTimer >= LightInterval * lights.ChildCount) flickerTimer = -LightInterval;
    }

    /// <summary>
    /// Searches at any depth, but doesn't look inside a person once welcomed.
    /// </summary>
    void FindCharacters(BaseItem below)
    {
        foreach (var item in below.childItems)
            if (below.itemData.id != childID || !Welcome(item)) FindCharacters(item);
    }

    /// <summary>False for what is no person.</summary>
    bool Welcome(BaseItem item)
    {
        if (item is not CharacterItem person || !item.IsScriptType(ItemScriptTypeConst.CHARACTER)) return false;
        itemCharacter = person;
        person.isLeftHandCanTake = person.isRightHandCanTake = false;
        return true;
    }

    void ApplyState()
    {
        (archiveData.state, flickerTimer) = (itemCharacter == null ? 0 : 1, 0);
        foreach (var anim in anims) anim.PlayAnim(itemCharacter == null ? "action1" : "action2", loop: true);
        foreach (var light in lights.Children) light.Active = false;
    }
}
