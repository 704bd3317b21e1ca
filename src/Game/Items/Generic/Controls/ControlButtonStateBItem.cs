namespace Brambletown.Game;

/// <summary>One of the buttons of a locked door: a tap leaves it down, and the next one up. Without a <see cref="ControlDoorItem"/> it is stuck.</summary>
[ScriptType(ItemScriptTypeConst.CONTROL_BUTTON_STATE_B), Saves(AttributeName.STATE), Needs("Model/Btn/Up", "Model/Btn/Down")]
public class ControlButtonStateBItem : BaseItem
{
    /// <summary>Set by the controller that names this button.</summary>
    public ControlDoorItem? clrDoorItem;

    /// <summary>Raised after every switch, with the button's id and whether it is on now.</summary>
    public event Action<string, bool>? OnButtonStateChange;

    public BtnStateEnum state => archiveData.state == (int)BtnStateEnum.Down ? BtnStateEnum.Down : BtnStateEnum.Up;

    public bool IsOn => state == BtnStateEnum.Down;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        Child("Btn").SetBtnState(IsOn);
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        if (!clrDoorItem.IsAlive() || !clrDoorItem.CanChangeBtnState()) return;
        archiveData.state = (int)(IsOn ? BtnStateEnum.Up : BtnStateEnum.Down);
        OnButtonStateChange?.Invoke(itemData.id, IsOn);
        var btn = Child("Btn");
        btn.SetBtnState(IsOn);
        Sound(AudioConst.BTN_1);
        if (!IsOn) return;
        Sound(AudioConst.BLINK);
        Effect(EffectConst.BLINK_5, GetPosition(), seconds: 3, up: btn.LocalPosition.Y, nearer: 0.0005f);
    }
}
