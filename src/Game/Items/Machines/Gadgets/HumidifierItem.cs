namespace Brambletown.Game;

/// <summary>A humidifier: a tap starts its steam and its hum, and the water in it goes up and down a little.</summary>
[Saves(AttributeName.STATE, AlwaysState = true), Silent(Hook.DragSound | Hook.DragEffect)]
public class HumidifierItem : BaseItem
{
    public enum State { Close, Open }

    const float Full = 1, Low = 0.9f, FillPerSecond = 0.1f;

    FillLevel water = null!;
    float targetFillAmount = Full;

    /// <summary>From 0, empty, to 1.</summary>
    public float fillAmount => water.Value;

    public State state { get => (State)archiveData.state; private set => archiveData.state = (int)value; }

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        water = new(model?.Find("WaterFill")?.GetComponent<SpriteRenderer>()) { Value = Full };
        SetState(state);
    }

    public void SetState(State val)
    {
        state = val;
        RunDragEffect(on: val == State.Open);
        Hum(itemData.dragSound, on: val == State.Open);
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        SetState(state == State.Open ? State.Close : State.Open);
        Sound(AudioConst.BTN_1);
    }

    public override void LateTick()
    {
        base.LateTick();
        if (state == State.Close) return;
        if (fillAmount == targetFillAmount) targetFillAmount = targetFillAmount == Full ? Low : Full;
        water.Value = MathUtil.Toward(fillAmount, targetFillAmount, FillPerSecond * Clock.FrameTime);
    }
}
