/*
 * A tap flips the door through SetState, which shows the matching door, hides or shows the
 * contents and decides whether the machine washes. Washing needs a shut door, laundry inside and a
 * machine that isn't only shown. LateTick shakes it meanwhile if it has a Rumble.
 */
namespace Brambletown.Game;

/// <summary>
/// A washing machine whose door pops open ("Open") or shut ("Front/Close"), and hides what it washes. The model's second box takes
/// the shape of "OpenColl" or "CloseColl". With the <c>scriptParams</c> "1" it shakes.
/// </summary>
[ScriptType(ItemScriptTypeConst.WASHING_MACHINE_C), Silent(Hook.DragEffect), Preloads(Effects = [EffectConst.BLINK_1])]
[Needs("Model/Open", "Model/Front/Close", "Model/OpenColl", "Model/CloseColl")]
public class WashingMachineCItem : OpenableItem
{
    BoxCollider? containerColl;
    Rumble? rumble;

    public bool IsWashing { get; private set; }

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        (open, close) = (Child("OpenColl"), Child("CloseColl"));
        containerColl = SecondBox();
        if (itemData.scriptParams == "1") rumble = new(this);
        // It comes last because SetState uses the rumble, and it gives a loaded machine its looks,
        // sound and washing.
        SetState(state, update: true);
    }

    public override void LateTick()
    {
        if (IsWashing) rumble?.Step();
        base.LateTick();
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        SetState(OtherState, update: false);
        Sound(AudioConst.BTN_1);
        // SetState has run, so this asks for the new position: the sparkle and the using up of
        // beads belong to opening alone.
        if (IsShut) return;
        Sound(AudioConst.BLINK);
        WashingMachineItem.Blink(this);
        // The list is a copy, so deleting beads can't disturb the walk through it.
        GameUtil.DeleteLaundryBead([.. childItems]);
    }

    public override void SetState(State val, bool update)
    {
        base.SetState(val, update);
        ShowEither(IsShut, Child("Front/Close"), Child("Open"));
        SetChildsVisible(!IsShut);
        // This is worked out only here, so laundry put in later counts from the next change of the
        // door.
        IsWashing = IsShut && WashingMachineItem.HasLaundry(this) && !IsOnlyShown;
        RunDragEffect(IsWashing, z: 0);
        Hum(AudioConst.WASHING_MACHINE, IsWashing);
        if (!IsWashing) rumble?.Rest();
    }

    public override bool AttachItem(BaseItem? item, DepthType depthType, AttachType attachType, bool updatePosition, int attachTypeIndex)
    {
        if (!base.AttachItem(item, depthType, attachType, updatePosition, attachTypeIndex)) return false;
        // What arrives behind a shut door has to be hidden as well, since SetState only dealt with
        // the children of that moment.
        item?.SetVisible(!IsShut);
        return true;
    }

    protected override void TakeShape(Node? template) => Reshape(containerColl, template);
}
