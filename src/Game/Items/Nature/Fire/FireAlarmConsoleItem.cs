namespace Brambletown.Game;

/// <summary>
/// An alarm panel that a tap turns on and off. While it is on, the children of "Lamp" light up one after the other, with the
/// row's <c>dragEfc</c> and <c>dragSound</c>. "BtnDown" is its button under a finger.
/// </summary>
[Saves(AttributeName.STATE), Silent(Hook.DragSound | Hook.DragEffect)]
public class FireAlarmConsoleItem : BaseItem
{
    public enum State { Close, Open }

    const float LampTime = 0.2f;

    Node lamp = null!;
    Metronome chase;
    int curLightIndex;

    public State state => (State)archiveData.state;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        ShowWhilePressed(model?.Find("BtnDown"));
        lamp = Child("Lamp");
        SetState(state);
    }

    public void SetState(State val)
    {
        archiveData.state = (int)val;
        var isOn = val == State.Open;
        chase.Reset();
        SetLightIndex(0);
        lamp.Active = isOn;
        RunDragEffect(isOn);
        Hum(itemData.dragSound, isOn);
    }

    public void SetLightIndex(int index)
    {
        curLightIndex = index < CountLooks(lamp) ? index : 0;
        ShowOnly(lamp, curLightIndex);
    }

    public override void LateTick()
    {
        base.LateTick();
        if (state == State.Open && chase.Every(LampTime)) SetLightIndex(curLightIndex + 1);
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        SetState(state == State.Open ? State.Close : State.Open);
        Sound(AudioConst.BTN_1);
    }
}
