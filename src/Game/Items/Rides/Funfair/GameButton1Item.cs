namespace Brambletown.Game;

/// <summary>
/// The control desk of a ride: "Btn1" starts and pauses it, "Btn2" makes it slower and "Btn3" faster, and both of these start it
/// too. <c>scriptParams</c> are the <see cref="BtnType"/> and the machine's id.
/// </summary>
[ScriptType(ItemScriptTypeConst.GAME_BUTTON_1)]
[Needs("Model/Btn1/Start", "Model/Btn1/Pause", "Model/Btn2/Up", "Model/Btn2/Down", "Model/Btn3/Up", "Model/Btn3/Down")]
public class GameButton1Item : BaseItem
{
    public enum BtnType { None, GameMachine3, GameMachine4, GameMachine5, GameMachine6 }

    string targetItemId = "";
    Node btn1 = null!;

    public BtnType btnType { get; private set; }

    SeatRideItem? targetItem => Partner<SeatRideItem>(targetItemId);

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        if (Params.Count < 2 || Params.Text(0) is not ("1" or "2" or "3" or "4"))
        {
            LogBadData("scriptParams should be a type from 1 to 4 and a machine's id");
            return;
        }
        (btnType, targetItemId) = (Params.Choice<BtnType>(0), Params.Text(1));
        btn1 = Child("Btn1");
        OnPress(btn1, () => Press(null, static ride => ride.IsStart = !ride.IsStart));
        OnLevelButton(Child("Btn2"), static ride => ride.MinusSpeed());
        OnLevelButton(Child("Btn3"), static ride => ride.AddSpeed());
    }

    public override void ResetState()
    {
        base.ResetState();
        if (targetItem is { } ride) ShowSwitch(ride);
    }

    void OnLevelButton(Node button, Action<SeatRideItem> action) =>
        OnPress(button, () => Press(button, action), onRelease: () => button.SetBtnState(false));

    /// <summary>Without its machine no button gives way or sounds.</summary>
    void Press(Node? levelButton, Action<SeatRideItem> action)
    {
        if (targetItem is not { } ride) return;
        action(ride);
        ShowSwitch(ride);
        levelButton?.SetBtnState(true);
        Sound(AudioConst.BTN_1);
    }

    void ShowSwitch(SeatRideItem ride) => ShowEither(ride.IsStart, btn1.Find("Pause"), btn1.Find("Start"));
}
