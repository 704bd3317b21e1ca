/*
 * Opens and shuts a safe by two buttons, whose pressed state is kept in archiveData as 1 or 0. A
 * tap goes through Press, which stores both buttons and lets CheckState compare them with the
 * door. If the door has to change, the state switches, both buttons are set alike and a tween
 * slides it. Init shows the saved buttons and places the door without a slide.
 */
namespace Brambletown.Game;

/// <summary>A safe with two buttons on its front. With both pressed its door slides up; a tap on either then shuts it and frees both.</summary>
[ScriptType(ItemScriptTypeConst.TREASURE_B), Saves(AttributeName.INT_PARAM_1, AttributeName.INT_PARAM_2), Silent(Hook.PlayQuicklyClickSound)]
[Needs("Model/Front/Door", "Model/Front/Btns/Btn1/Selected", "Model/Front/Btns/Btn1/Unselected",
    "Model/Front/Btns/Btn2/Selected", "Model/Front/Btns/Btn2/Unselected")]
public class TreasureBItem : VaultItem
{
    const float CLOSE_Y = -0.414f, OPEN_Y = 1.225f, MoveTime = 2;

    Node door = null!, btn1 = null!, btn2 = null!;
    Tween? move;

    public bool isBtn1Selected => archiveData.intParam1 == 1;

    public bool isBtn2Selected => archiveData.intParam2 == 1;

    public bool isPlayAnim => move is { IsRunning: true };

    protected override bool IsUntouchableWhileShut => false;

    float DoorY => IsShut ? CLOSE_Y : OPEN_Y;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        (door, btn1, btn2) = (Child("Front/Door"), Child("Front/Btns/Btn1"), Child("Front/Btns/Btn2"));
        OnTap(btn1, () => Press(!isBtn1Selected, isBtn2Selected));
        OnTap(btn2, () => Press(isBtn1Selected, !isBtn2Selected));
        // A saved value other than 1 counts as unpressed and is written back as 0.
        SetButtons(isBtn1Selected, isBtn2Selected);
        PlaceDoors();
    }

    public void SetBtn1Selected(bool val) => archiveData.intParam1 = Show(btn1, val);

    public void SetBtn2Selected(bool val) => archiveData.intParam2 = Show(btn2, val);

    public void CheckState()
    {
        var isSolved = isBtn1Selected && isBtn2Selected;
        // Goes on with both pressed while shut, or not both while open. Shut with 1 and 0, it
        // compares false with true and returns.
        if (isSolved != IsShut) return;
        SetState(OtherState, update: false);
        // On shutting, this also frees the button that wasn't tapped.
        SetButtons(isSolved, isSolved);
        move?.Stop();
        // DoorY is read after the state has changed, so it is the new goal.
        move = Tween.LocalY(door, DoorY, MoveTime, ease: Ease.Linear);
        PlayQuicklyClickSound();
    }

    protected override void PlaceDoors()
    {
        move?.Stop();
        door.SetLocalY(DoorY);
    }

    void Press(bool first, bool second)
    {
        if (isPlayAnim) return;
        SetButtons(first, second);
        CheckState();
        Sound(AudioConst.BTN_1);
    }

    void SetButtons(bool first, bool second)
    {
        SetBtn1Selected(first);
        SetBtn2Selected(second);
    }

    /// <returns>What is saved for it.</returns>
    static int Show(Node button, bool isSelected)
    {
        ShowEither(isSelected, button.Find("Selected"), button.Find("Unselected"));
        return isSelected ? 1 : 0;
    }
}
