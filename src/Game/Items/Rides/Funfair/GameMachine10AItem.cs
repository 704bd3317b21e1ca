namespace Brambletown.Game;

/// <summary>
/// Teacups that go round, with buttons of their own. The ellipse is drawn: three points give its middle and the ends of its axes.
/// "StartBtn" shows "Start" after it has switched the ride on, and "Stop" after it has switched it off; the level buttons start
/// the ride too, but leave that picture alone.
/// </summary>
[ScriptType(ItemScriptTypeConst.GAME_MACHINE10_A)]
[Needs("Model/StartBtn/Start", "Model/StartBtn/Stop", "Model/AddSpeedBtn", "Model/MinusSpeedBtn", "Model/Center", "Model/Right", "Model/Down")]
public class GameMachine10AItem() : OrbitRideItem<GameMachine10BItem>(new(PER_LV_SPEED, Ramp: 0.4f, AudioConst.GAME_MACHINE_5_1, FastLevel: 4))
{
    const float PER_LV_SPEED = 0.1f;

    Node btnStart = null!;

    protected override int Direction => -1;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        btnStart = Child("StartBtn");
        ShowSwitch();
        OnButton(btnStart, Toggle);
        OnButton(Child("AddSpeedBtn"), AddSpeed);
        OnButton(Child("MinusSpeedBtn"), MinusSpeed);
    }

    void OnButton(Node button, Action action)
    {
        if (button != btnStart) ShowsPress(button);
        OnPress(button, action + (static () => Sound(AudioConst.BTN_1)));
    }

    void Toggle()
    {
        IsStart = !IsStart;
        ShowSwitch();
    }

    void ShowSwitch() => ShowEither(IsStart, btnStart.Find("Start"), btnStart.Find("Stop"));

    /// <summary>In the world's units.</summary>
    protected override void ReadEllipse()
    {
        original = Child("Center").Position.XY;
        range = new Vector2(Child("Right").Position.X, Child("Down").Position.Y) - original;
    }

    protected override void PlaceSeat(GameMachine10BItem seat, Vector2 at) => seat.SetPosition(at.X, at.Y);
}
