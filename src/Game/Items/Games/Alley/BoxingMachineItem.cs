/*
 * Plays a punch over many frames: QuicklyTouch draws a target and sets isPlayAnim, LateTick counts
 * up to that target, and a countdown then keeps the lamp lit before the next tap is accepted.
 * SetNum alone writes the number, which lives in the archived state, and sets digits and lights
 * from it.
 */
namespace Brambletown.Game;

/// <summary>A tap is a punch: the counter runs up to a strength by chance, a column of lights climbs with it, and a lamp shines at the end.</summary>
[ScriptType(ItemScriptTypeConst.BOXING_MACHINE), Saves(AttributeName.STATE), Silent(Hook.PlayClickSound)]
[Needs("Model/Anim", "Model/WinLamp", "Model/Light", "Model/Num")]
public class BoxingMachineItem : BaseItem
{
    const int MIN_NUM = 0, MAX_NUM = 999, AllLights = 11;

    /// <summary>The range of a punch's strength. It goes beyond <see cref="MAX_NUM"/>, so that the top score is frequent.</summary>
    const int Weakest = 500, Strongest = 1199;

    const float CountSpeed = 300, WinTime = 2, NumPerLight = 99.9f;

    FrameAnimation anim = null!;
    Node winLamp = null!, lightTrans = null!;
    Digits digits = null!;
    Countdown winning;
    bool isPlayAnim;
    int targetNum;

    public int curNum => archiveData.state;

    public int lightNum { get; private set; }

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        anim = Child<FrameAnimation>("Anim");
        (winLamp, lightTrans, digits) = (Child("WinLamp"), Child("Light"), DigitsOn("Num"));
        // Shows the saved number silently. isPlayAnim stays false here, so a count that was cut
        // short by saving is not resumed.
        SetNum(data.state, playSound: false);
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        if (isPlayAnim) return;
        isPlayAnim = true;
        SetNum(0, playSound: false);
        // Strengths from 999 to 1199 all end as 999, which is 201 of the 700 possible ones.
        targetNum = Math.Min(Chance.Range(Weakest, Strongest + 1), MAX_NUM);
        anim.Play(isLoop: false);
        PlayClickSound();
    }

    public override void LateTick()
    {
        base.LateTick();
        if (!isPlayAnim) return;
        if (!winning.IsRunning) CountUp();
        else if (winning.Ends()) isPlayAnim = winLamp.Active = false;
    }

    public void SetNum(int val, bool playSound)
    {
        digits.Show(archiveData.state = Math.Clamp(val, MIN_NUM, MAX_NUM));
        var oldNum = lightNum;
        // 998 / 99.9 rounds up to 10, so the eleventh light is kept for 999 alone; 0 lights none
        // and 1 already lights one.
        lightNum = curNum == MAX_NUM ? AllLights : (int)MathF.Ceiling(curNum / NumPerLight);
        if (playSound && lightNum > oldNum) Sound(AudioConst.TRAMPOLINE_2_LIGHT);
        for (var i = 0; i < lightTrans.ChildCount; i++) lightTrans.Children[i].Active = i < lightNum;
    }

    void CountUp()
    {
        // Rounding up moves the count even in a very short frame: 0.011 s gives 3.3, so 4 points.
        // The minimum stops it exactly on the target.
        SetNum(Math.Min(curNum + (int)MathF.Ceiling(Clock.FrameTime * CountSpeed), targetNum), playSound: true);
        if (curNum < targetNum) return;
        winning.Start(WinTime);
        winLamp.Active = true;
        Sound(AudioConst.BOXING_MACHINE_1);
    }
}
