/*
 * Animates the dashboard from one flag, isOpen, which the power switch sets through OpenOrClose
 * and LateTick reads in each frame. The flag is not taken from the saved state, so the dashboard
 * stays dark in its logic until the switch has called. Needles step with or without power, lamps
 * and gauges only with it. A tap flips isGreenPointAnim, and the next start of the power releases
 * a hold again.
 */
namespace Brambletown.Game;

/// <summary>
/// A train's dashboard: while the power is on its lamps blink, its needles swing, and three gauges and the speed display change.
/// A tap holds gauges and display, or lets them go on.
/// </summary>
[ScriptType(ItemScriptTypeConst.TRAIN_BUTTON_CONTROLLER_B)]
[Needs("Model/Light", "Model/Pointer", "Model/GreenPoint1", "Model/GreenPoint2", "Model/GreenPoint3", "Model/Num/2")]
public class TrainButtonControllerBItem : BaseItem
{
    const float GaugeTime = 2;
    const int LeastShown = 200, MostShown = 299;

    TrainLightVo[] lightVoList = [];
    TrainPointerState[] pointersList = [];
    Node[] gauges = [];
    Digits digits = null!;
    Metronome greenPointTimer;
    bool isGreenPointAnim = true;

    public bool isOpen { get; private set; }

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        lightVoList = [.. Child("Light").GetChildren().Select(lamp => new TrainLightVo(lamp))];
        digits = DigitsOn("Num");
        InitPointer();
        InitGreenPoint();
    }

    public void InitPointer() => pointersList = [.. Child("Pointer").GetChildren().Select(needle => new TrainPointerState(needle))];

    public void InitGreenPoint() => gauges = [Child("GreenPoint1"), Child("GreenPoint2"), Child("GreenPoint3")];

    public void OpenOrClose(bool isOpen)
    {
        this.isOpen = isOpen;
        if (isOpen)
        {
            OpenLight();
            foreach (var needle in pointersList) needle.Open();
            isGreenPointAnim = true;
        }
        else
        {
            ResetLight();
            // Needs isOpen to be false already: this draw then empties the first gauge and shows
            // 0. The result stays, since LateTick stops before the gauges while the power is off.
            GreenPointController();
        }
    }

    public void OpenLight() => Array.ForEach(lightVoList, static lamp => lamp.Open());

    public void ResetLight() => Array.ForEach(lightVoList, static lamp => lamp.Close());

    public override void LateTick()
    {
        base.LateTick();
        // Stands before the check of the power, because a needle needs further steps to swing back
        // to 0 after the switch-off.
        foreach (var needle in pointersList) needle.Step(isOpen);
        if (!isOpen) return;
        foreach (var lamp in lightVoList) lamp.Step();
        if (isGreenPointAnim && greenPointTimer.Every(GaugeTime)) GreenPointController();
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        if (!isOpen)
        {
            Sound(AudioConst.NOD);
            Give();
            return;
        }
        isGreenPointAnim = !isGreenPointAnim;
        Sound(AudioConst.BTN_1);
    }

    /// <summary>New levels and a new speed by chance. Without power only the first gauge is empty.</summary>
    public void GreenPointController()
    {
        for (var i = 0; i < gauges.Length; i++)
        {
            var gauge = gauges[i];
            // The highest lit child, or -1 for none. With five children the draw gives 0 to 4, and
            // a 2 lights children 0, 1 and 2, so a gauge with power shows at least its first mark.
            var top = i == 0 && !isOpen ? -1 : Chance.Range(0, gauge.ChildCount);
            for (var at = 0; at < gauge.ChildCount; at++) gauge.Children[at].Active = at <= top;
        }
        // The upper end of the range is exclusive; the 1 added lets 299 come up too.
        SetSpeedNum(isOpen ? Chance.Range(LeastShown, MostShown + 1) : 0);
    }

    public void SetSpeedNum(int num) => digits.Show(num);
}
