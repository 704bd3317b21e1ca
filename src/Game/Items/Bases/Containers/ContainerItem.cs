using static Brambletown.Game.ItemScriptTypeConst;

namespace Brambletown.Game;

/// <summary>
/// A fridge or a cupboard: a tap swings its door open or shut, and what is shut in stays in. It is a fixture, which doesn't
/// follow a finger. The model has "Open" and "Close", and its door on "Front", "Front/Spine" or "Back/Spine".
/// </summary>
[ScriptType(CONTAINER), Silent(Hook.ClickSounds)]
public class ContainerItem : AnimatedDoorItem, IRemoteTarget
{
    /// <summary>Before the ids of the platform items: only those that have the container's parent count.</summary>
    const string SameParent = "T2|";

    protected string[] platformIds = [];
    protected bool isPlatformSameParent, needBaseUpdateMethod;

    /// <summary>The box that takes the shapes "Open" and "Close".</summary>
    protected BoxCollider? containerColl;

    /// <summary>Keeps decorations off the shut door.</summary>
    protected Node? udBorder;

    protected override bool CanMove => needBaseUpdateMethod || base.CanMove;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        containerColl = coll;
        otherAnims = [.. Params.Key("anims", '-').Texts().Select(name => new QvAnimation(Child<FrameAnimation>(name)))];
        // Other kinds have their own use for scriptParams.
        if (itemData.scriptType is CONTAINER or DOUBLE_DOOR_CABINET or WASHING_MACHINE or CONTAINER_G or OVEN)
        {
            isPlatformSameParent = Params.Has(SameParent);
            platformIds = (isPlatformSameParent ? Params.Split('|').Piece(1) : Params).Texts();
        }
        anim = FindAnim();
        ShowDoor();
        if (isDIYObj) frontMask?.Find("Efc").SetObjectActive(false);
        udBorder = model?.Find("UDBorder");
        udBorder.SetObjectActive(false);
        udBorder?.Layer = LayerConst.HOUSE_DIY_PLACE_AREA;
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        ChangeState();
    }

    public virtual RemoteAnswer OnRemote(RemoteCall call)
    {
        if (call.Signal != Remote.Press) return RemoteAnswer.Ignored;
        ChangeState();
        return RemoteAnswer.Done;
    }

    public override void SetState(State val, bool update)
    {
        base.SetState(val, update);
        udBorder.SetObjectActive(IsShut);
    }

    /// <summary>Shuts it at once, without animation or sound.</summary>
    public void ChangeToCloseState()
    {
        if (!IsClose()) SetState(State.Close, update: true);
    }

    public override void PlayOCSound(bool opening) => DoorSound(itemData.clickSound ?? itemData.quicklyClickSound, opening);

    /// <summary>For the Init of a kind that can be carried: the model's first box keeps its shape, and the second is the door's.</summary>
    protected void MakeMovable()
    {
        needBaseUpdateMethod = true;
        containerColl = SecondBox() ?? coll;
    }

    /// <summary>The door, asked for once, in Init.</summary>
    protected virtual QvAnimation? FindAnim() => AnimOn(frontMask) ?? AnimOn(frontMask?.Find("Spine")) ?? AnimOn(backMask?.Find("Spine"));

    protected override IEnumerable<BaseItem> FindPlatformItems() =>
        Partners<BaseItem>(platformIds).Where(item => !isPlatformSameParent || item.parentItem == parentItem);

    protected override void TakeShape(Node? template) => Reshape(containerColl, template);
}
