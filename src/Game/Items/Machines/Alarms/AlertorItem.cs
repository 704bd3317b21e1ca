namespace Brambletown.Game;

/// <summary>An alarm light: a tap lets it sound, and its red and its green lamp take turns. Switched off, it shows the red one.</summary>
[ScriptType(ItemScriptTypeConst.ALERTOR), Saves(AttributeName.STATE), Needs("Model/Red", "Model/Green")]
public class AlertorItem : BaseItem
{
    public enum State { Close, Open }

    const float ChangeTime = 0.3f;

    Metronome waitTimer;

    /// <summary>Counts the changes: the odd ones are red.</summary>
    int curIndex;

    public State state { get => archiveData.state == (int)State.Open ? State.Open : State.Close; private set => archiveData.state = (int)value; }

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        Hum(itemData.dragSound, on: state == State.Open);
    }

    public void SetState(State val)
    {
        if (val == state) return;
        state = val;
        Hum(itemData.dragSound, on: state == State.Open);
    }

    /// <summary>For a lift, which hides it while its doors are shut. Then it is silent, too, as nobody could switch it off.</summary>
    public void SetModelEnabled(bool val)
    {
        SetModelVisible(val);
        Hum(itemData.dragSound, on: val && state == State.Open);
    }

    public void SetLampState(bool isRed) => ShowEither(isRed, Child("Red"), Child("Green"));

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        var wasOn = state == State.Open;
        SetState(wasOn ? State.Close : State.Open);
        curIndex = wasOn ? 0 : 1;
        waitTimer.Reset();
        SetLampState(isRed: wasOn);
        Sound(AudioConst.BTN_1);
    }

    public override void LateTick()
    {
        base.LateTick();
        if (state == State.Open && waitTimer.Every(ChangeTime)) SetLampState(isRed: curIndex++ % 2 == 1);
    }
}
