/*
 * Steers one looping number, the time scale of the skeleton's current track. Buttons 2 to 4 raise
 * speed, LateTick lets it sink back to 1, and button 1 sets the time scale to 0 or 1 without
 * touching speed. While halted, speed neither rises nor sinks.
 */
namespace Brambletown.Game;

/// <summary>A game that plays by itself. The first button halts it and lets it go on; the other three hurry it for a while.</summary>
[ScriptType(ItemScriptTypeConst.GAME_MACHINE_OF_SPINE), Needs("Model/Spine", "Model/Btn1", "Model/Btn2", "Model/Btn3", "Model/Btn4")]
public class GameMachineOfSpineItem : BaseItem
{
    const float AddSpeed = 0.3f, MaxSpeed = 5;

    SkeletalAnimation skeletonAnimation = null!;
    bool isPlayAnima = true;
    float speed = 1;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        skeletonAnimation = Child<SkeletalAnimation>("Spine");
        for (var number = 1; number <= 4; number++)
        {
            var button = Child($"Btn{number}");
            ShowsPress(button);
            OnPress(button, number == 1 ? TogglePlaye : Hurry);
        }
    }

    public override void LateTick()
    {
        base.LateTick();
        // It loses 1 per second: three presses from rest give 1.9, which is gone after 0.9
        // seconds.
        if (isPlayAnima && speed > 1) ChangeSpeed(MathF.Max(speed - Clock.FrameTime, 1));
    }

    void TogglePlaye()
    {
        isPlayAnima = !isPlayAnima;
        // If speed was still above 1 when it was halted, the next LateTick takes it up again from
        // there.
        SetTimeScale(isPlayAnima ? 1 : 0);
        Sound(AudioConst.BTN_1);
    }

    void Hurry()
    {
        if (isPlayAnima) ChangeSpeed(speed + AddSpeed);
        Sound(AudioConst.BTN_1);
    }

    void ChangeSpeed(float newSpeed) => SetTimeScale(speed = MathF.Min(newSpeed, MaxSpeed));

    /// <summary>
    /// Does nothing while no animation is on track 0.
    /// </summary>
    void SetTimeScale(float val) => skeletonAnimation.State?.GetCurrent(0)?.TimeScale = val;
}
