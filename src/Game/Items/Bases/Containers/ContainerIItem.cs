/*
 * Collects button presses on the shut door and compares them with a fixed sequence once enough are
 * in. TouchDown passes each accepted press to TouchBtn, which at the last one calls the inherited
 * ChangeState or starts the error countdown; LateTick clears the lights when that runs out.
 * QuicklyTouch acts on the open door and relies on TouchDown having noted first whether the press
 * found it shut.
 */
namespace Brambletown.Game;

/// <summary>
/// A safe that opens to the buttons 1, 2, 3. Each press lights its button and one more green lamp; after three wrong ones all
/// lamps are red for a moment. A tap shuts it again.
/// </summary>
[ScriptType(ItemScriptTypeConst.CONTAINER_I)]
[Needs("Model/Open", "Model/Close", "Model/Front/Btns/3/Light", "Model/Front/Lamp/2/Green", "Model/Front/Lamp/2/Red")]
public class ContainerIItem : ContainerItem
{
    const float ErrorTime = 0.6f;

    static readonly int[] code = [1, 2, 3];

    readonly int[] curTouchIndexs = new int[code.Length];
    Node[] btns = [], lamps = [];
    int curTouchIndex;
    Countdown error;

    /// <summary>The press that has opened it mustn't shut it again as a tap.</summary>
    bool wasShutAtPress;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        btns = [.. Numbered("Front/Btns", first: 1).Select(Button)];
        lamps = [.. Numbered("Front/Lamp", first: 0)];
        ResetBtnAndLamp();
        // A safe loaded open shows the lights of a solved one, which stay on until SetState shuts
        // it.
        if (IsShut) return;
        foreach (var btn in btns.Take(code.Length)) btn.Find("Light").SetObjectActive(true);
        foreach (var lamp in lamps) SetLampState(lamp, on: true, green: true);
    }

    public override void LateTick()
    {
        base.LateTick();
        if (error.Ends()) ResetBtnAndLamp();
    }

    public override void TouchDown(TouchEventData touchEventData)
    {
        base.TouchDown(touchEventData);
        wasShutAtPress = IsShut;
        // Presses during the error countdown are dropped, so the reset at its end can't wipe a new
        // entry.
        if (!IsShut || IsPlayAnim() || error.IsRunning || ButtonAt(touchEventData) is not { } btn || !btns.Contains(btn)) return;
        TouchBtn(btn);
        Sound(AudioConst.BTN_1);
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        if (!IsShut && (touchEventData == null || !wasShutAtPress)) base.QuicklyTouch(touchEventData);
    }

    public override void SetState(State val, bool update)
    {
        base.SetState(val, update: false);
        if (IsShut) ResetBtnAndLamp();
    }

    void TouchBtn(Node btn)
    {
        btn.Find("Light").SetObjectActive(true);
        SetLampState(lamps.ElementAtOrDefault(curTouchIndex), on: true, green: true);
        // The array counts from 0 and the buttons from 1: presses on 1, 3, 2 store [1, 3, 2]. Old
        // entries need no clearing, as all are overwritten before the comparison.
        curTouchIndexs[curTouchIndex++] = Array.IndexOf(btns, btn) + 1;
        if (curTouchIndex < code.Length) return;
        curTouchIndex = 0;
        if (curTouchIndexs.SequenceEqual(code)) ChangeState();
        else ShowError();
    }

    void ShowError()
    {
        error.Start(ErrorTime);
        foreach (var lamp in lamps) SetLampState(lamp, on: true, green: false);
        Sound(AudioConst.ERROR);
    }

    void ResetBtnAndLamp()
    {
        curTouchIndex = 0;
        foreach (var btn in btns) btn.Find("Light").SetObjectActive(false);
        foreach (var lamp in lamps) SetLampState(lamp, on: false, green: false);
    }

    /// <summary>
    /// With on false, green has no effect and both colours keep their state.
    /// </summary>
    static void SetLampState(Node? lamp, bool on, bool green)
    {
        lamp.SetObjectActive(on);
        if (on) ShowEither(green, lamp?.Find("Green"), lamp?.Find("Red"));
    }

    /// <summary>
    /// Children must be numbered without gaps: three with first 0 are looked up as 0, 1, 2.
    /// </summary>
    IEnumerable<Node> Numbered(string path, int first) =>
        Enumerable.Range(first, Child(path).ChildCount).Select(number => Child($"{path}/{number}"));
}
