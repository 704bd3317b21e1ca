/*
 * Sorts each touch by whether something hangs in childItems. With a receiver there, TouchDown
 * toggles the ringing state; without one it plays a click and, if a wheel was found in Init,
 * starts the dial, which LateTick carries from Out through Back to Rest. Attaching or releasing
 * the receiver ends the ringing.
 */
namespace Brambletown.Game;

/// <summary>
/// A telephone with its receiver on the hook rings when a finger comes down on it, until the next one does. Without the receiver it
/// clicks, and with "HadWheel" in "scriptParams" its dial runs out and back.
/// </summary>
[ScriptType(ItemScriptTypeConst.TELEPHONE_BOX), Silent(Hook.PlayClickSound | Hook.DragSound | Hook.DragEffect)]
public class TelephoneBoxItem : BaseItem
{
    public enum State { Close, Open }

    enum Dial { Rest, Out, Back }

    const float OutTime = 1 / 3f, BackTime = 1.46f;

    Node? wheel;
    Stages<Dial> dial;
    float targetRotateAngle;

    public State state { get; private set; }

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        if (Params.Has("HadWheel")) wheel = Child("Wheel");
    }

    public void SetState(State val)
    {
        // Hum and drag effect are touched only on a real change, so AttachItem and
        // ReleaseAttachItem may ask for Close at any time.
        if (val == state) return;
        state = val;
        Hum(itemData.dragSound, on: val == State.Open);
        RunDragEffect(on: val == State.Open);
    }

    public override void TouchDown(TouchEventData touchEventData)
    {
        base.TouchDown(touchEventData);
        if (childItems.Count > 0)
        {
            SetState(state == State.Open ? State.Close : State.Open);
            Sound(AudioConst.BTN_1);
            return;
        }
        PlayAudio(itemData.clickSound, isLoop: false, or: AudioConst.BTN_1);
        if (wheel == null) return;
        // Drawn once per touch and kept, because both the way out and the way back are scaled by
        // the same angle.
        targetRotateAngle = Chance.Range(120, 360);
        dial.Go(Dial.Out);
    }

    public override bool AttachItem(BaseItem? item, DepthType depthType, AttachType attachType, bool updatePosition, int attachTypeIndex)
    {
        if (!base.AttachItem(item, depthType, attachType, updatePosition, attachTypeIndex)) return false;
        SetState(State.Close);
        return true;
    }

    public override void ReleaseAttachItem(BaseItem item)
    {
        base.ReleaseAttachItem(item);
        SetState(State.Close);
    }

    public override void LateTick()
    {
        base.LateTick();
        switch (dial.Step())
        {
            case Dial.Out:
                // The dial leaves Rest only in TouchDown, after its null check, so wheel is set in
                // both cases here.
                wheel.SetLocalRotationZ(targetRotateAngle * dial.Progress(OutTime));
                if (dial.Time >= OutTime) dial.Go(Dial.Back);
                break;
            case Dial.Back:
                // The share runs down from 1 to 0: with a target of 240 and progress 0.25 the
                // wheel stands at 180.
                wheel.SetLocalRotationZ(targetRotateAngle * (1 - dial.Progress(BackTime)));
                if (dial.Time >= BackTime) dial.Go(Dial.Rest);
                break;
        }
    }
}
