/*
 * Keeps the open state in the archive data and makes the model match it. Init and each tap go
 * through SetState, which swaps the two models, shows or hides the lamp and starts again at light
 * 0; LateTick then moves on one light at a time while the box is open.
 */
namespace Brambletown.Game;

/// <summary>A fuse box. A tap opens it, and the lights in "Lamp" go on one after the other, round and round.</summary>
[Saves(AttributeName.STATE), Silent(Hook.PlayQuicklyClickSound), Needs("Model/Open", "Model/Close", "Model/Lamp")]
public class ElectricBoxItem : BaseItem
{
    public enum State { Close, Open }

    const float LightTime = 0.2f;

    Node lamp = null!;
    int curLightIndex;
    Metronome animTimer;

    /// <summary>
    /// Any saved number other than that of Open reads as Close.
    /// </summary>
    public State state { get => archiveData.state == (int)State.Open ? State.Open : State.Close; private set => archiveData.state = (int)value; }

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        lamp = Child("Lamp");
        // Needs lamp to be set already. SetState has no early return for an equal value, so the
        // loaded state gets shown.
        SetState(state);
    }

    public void SetState(State val)
    {
        state = val;
        ShowEither(val == State.Open, Child("Open"), Child("Close"));
        lamp.SetObjectActive(val == State.Open);
        animTimer.Reset();
        ShowLight(0);
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        SetState(state == State.Open ? State.Close : State.Open);
        // The state has flipped by now, so sound 1 belongs to opening and sound 0 to closing.
        if (itemData.quicklyClickSound is { Length: >= 2 } sounds) Sound(sounds, at: (int)state);
        Sound(AudioConst.BTN_1);
    }

    public override void LateTick()
    {
        base.LateTick();
        if (state == State.Open && animTimer.Every(LightTime)) ShowLight(curLightIndex + 1);
    }

    void ShowLight(int index)
    {
        var lights = lamp.GetChildren();
        if (lights.Length == 0) return;
        // Wraps round: with 4 lights, index 4 becomes 0.
        curLightIndex = index % lights.Length;
        for (var at = 0; at < lights.Length; at++) lights[at].SetObjectActive(at == curLightIndex);
    }
}
