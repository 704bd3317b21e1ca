/*
 * The step is kept in the archive record itself, so the speed property and the saved state are one
 * value. Init and a tap pass it through SetMachineState to the belt, the speed look and the
 * digits, while CheckCharacterState hands it to the runner after a tap or on boarding. LateTick
 * advances the clock only while the step is above 0.
 */
using System.Text.Json.Nodes;

namespace Brambletown.Game;

/// <summary>
/// A running machine: taps step through off and three speeds, and whoever stands on it runs. Its clock starts anew when it is
/// switched on. "Front/Speed" has a look for each step.
/// </summary>
[ScriptType(ItemScriptTypeConst.RUNNING_SIMULATOR), Saves(AttributeName.STATE, AlwaysState = true)]
[Needs("Model/Front/Num/3", "Model/Front/Speed", "Model/MaskLoop")]
[ReadsBack(AttributeName.INT_PARAM_1)]
public class RunningSimulatorItem : BaseItem
{
    const int Steps = 4, MostSeconds = 5999;
    const float BeltSpeed = 0.2f;

    Digits digits = null!;
    LoopLocalMoveObjectI belt = null!;
    CharacterItem? character;

    public int speed { get => archiveData.state; private set => archiveData.state = value; }

    public float timer { get; private set; }

    public bool isOpen => speed > 0;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        digits = DigitsOn("Front/Num");
        belt = Child<LoopLocalMoveObjectI>("MaskLoop");
        (speed, timer) = (CheckedIndex(data.state, Steps), data.intParam1);
        // Comes last, since it uses the belt, the digits and the step and clock just restored.
        SetMachineState();
    }

    void SetMachineState()
    {
        (belt.isMove, belt.speed) = (isOpen, speed * BeltSpeed);
        ShowOnly(Child("Front/Speed"), speed);
        ShowTime();
    }

    /// <summary>
    /// Only the shown value is capped, at 99 minutes 59 seconds (99 * 60 + 59 = 5999); the timer
    /// itself counts on.
    /// </summary>
    void ShowTime() => digits.ShowTime(Math.Clamp((int)timer, 0, MostSeconds));

    public override void LateTick()
    {
        base.LateTick();
        if (!isOpen) return;
        timer += Clock.FrameTime;
        ShowTime();
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        speed = (speed + 1) % Steps;
        // Step 1 is reached only from off, as 3 wraps to 0. Steps 2 and 3 thus carry the clock on,
        // and switching off leaves the last time on display.
        if (speed == 1) timer = 0;
        SetMachineState();
        Sound(AudioConst.BTN_1);
        CheckCharacterState();
    }

    void CheckCharacterState()
    {
        character?.SetAction(isOpen ? CharacterItem.ActionType.ACTION_1 : CharacterItem.ActionType.Normal, false);
        if (isOpen) character?.actionSpeed = speed;
    }

    public override bool AttachItem(BaseItem? item, DepthType depthType, AttachType attachType, bool updatePosition, int attachTypeIndex)
    {
        if (!base.AttachItem(item, depthType, attachType, updatePosition, attachTypeIndex)) return false;
        // Anything else stays attached but is never made to run, so the answer is still true.
        if (item is not CharacterItem runner || !runner.IsScriptType(ItemScriptTypeConst.CHARACTER)) return true;
        character = runner;
        CheckCharacterState();
        return true;
    }

    public override void ReleaseAttachItem(BaseItem item)
    {
        base.ReleaseAttachItem(item);
        (item as CharacterItem)?.SetAction(CharacterItem.ActionType.Normal, false);
        // Another item leaving must not make the machine forget its runner.
        if (item == character) character = null;
    }

    public override void PackData(JsonObject json)
    {
        base.PackData(json);
        PackArchiveData(json, AttributeName.INT_PARAM_1, timer);
    }
}
