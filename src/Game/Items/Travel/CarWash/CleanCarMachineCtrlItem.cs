using System.Globalization;
using System.Text.Json.Nodes;

namespace Brambletown.Game;

/// <summary>
/// The panel of the car wash. Three buttons switch water, brushes and wind, and a display counts for how long any of them has run.
/// The wind station is a plain item, whose nozzles the panel turns. A station that is missing is left out.
/// </summary>
[ScriptType(ItemScriptTypeConst.CLEAN_CAR_MACHINE_CTRL)]
[Needs("Model/Water/Mask", "Model/Wipe/Mask", "Model/Wind/Mask", "Model/Num/0", "Model/Num/1", "Model/Num/2", "Model/Num/3")]
public class CleanCarMachineCtrlItem : BaseItem
{
    const string WaterId = "s102cleancarwater1", WipeId = "s102cleancarwipewater1", WindId = "s102cleancarwind1", StainsId = "s102mask28";
    const float BlowAngle = -30, TurnSpeed = 3;

    /// <summary>In degrees from the target: the wind begins, and the nozzles stop.</summary>
    const float BlowsWithin = 1, StopsWithin = 0.5f;

    /// <summary>In seconds: what the saved number holds, and what the display does.</summary>
    const int MostSaved = 999_999, MostShown = 99 * 60 + 59;

    static readonly string[] NozzleNames = ["Node1", "Node2", "Node3"];

    Node waterBtn = null!, wipeBtn = null!, windBtn = null!;
    Digits digits = null!;
    CleanCarMachineWaterItem? machineWaterItem;
    CleanCarMachineWipeItem? machineWipeItem;
    BaseItem? machineWindItem;
    WaterStains? waterStains;
    Node[] nozzles = [];
    float nozzleAngle;
    bool isWindMachineEffDone = true;

    /// <summary>Seconds since the line was switched on. A float would stop counting frames before it is full.</summary>
    public double timer { get; private set; }

    public bool isTurnOnWind { get; private set; }
    public bool isTurnOn => IsWaterOn || IsWipeOn || isTurnOnWind;

    bool IsWaterOn => machineWaterItem is { isOPen: true };
    bool IsWipeOn => machineWipeItem is { isOPen: true };
    float TargetAngle => isTurnOnWind ? BlowAngle : 0;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        (waterBtn, wipeBtn, windBtn) = (Button("Water"), Button("Wipe"), Button("Wind"));
        digits = DigitsOn("Num");
    }

    public override void ResetState()
    {
        base.ResetState();
        machineWaterItem = Partner<CleanCarMachineWaterItem>(WaterId);
        machineWipeItem = Partner<CleanCarMachineWipeItem>(WipeId);
        machineWindItem = Partner<BaseItem>(WindId);
        nozzles = [.. NozzleNames.Select(name => machineWindItem?.model?.Find(name)).OfType<Node>()];
        machineWaterItem?.InitMachineA();
        machineWipeItem?.InitFrameAnimationAndConveyorItem();

        (var water, var wipe, isTurnOnWind, timer) = ReadState();
        machineWaterItem?.IsOPen(water);
        machineWipeItem?.IsOPen(wipe);
        SetWindItemEffect(isTurnOnWind);
        TurnNozzles(TargetAngle);
        waterStains = new(Partner<BaseItem>(StainsId)?.model, IsWaterOn);
        ShowButtons();
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        if (ButtonAt(touchEventData) is not { } button)
        {
            base.QuicklyTouch(touchEventData);
            return;
        }
        if (!isTurnOn) timer = 0;
        if (button == waterBtn) machineWaterItem?.IsOPen(!IsWaterOn);
        else if (button == wipeBtn) machineWipeItem?.IsOPen(!IsWipeOn);
        else SwitchWind();
        waterStains?.Fade(IsWaterOn);
        ShowButtons();
        Sound(AudioConst.BTN_1);
    }

    public override void LateTick()
    {
        if (isTurnOn)
        {
            timer = Math.Min(timer + Clock.FrameTime, MostSaved);
            digits.ShowTime(Math.Min((int)timer, MostShown));
        }
        if (nozzleAngle != TargetAngle || !isWindMachineEffDone) StepNozzles();
        waterStains?.Step();
    }

    public void SetWindItemEffect(bool isOn)
    {
        isWindMachineEffDone = true;
        machineWindItem?.RunDragEffect(isOn);
        Hum(machineWindItem?.itemData.dragSound?.FirstOrDefault(), isOn);
    }

    /// <summary>The wind is heard all over the place.</summary>
    public override AudioPlayer GetAudioPlayer(bool is3DAudio, float range) => base.GetAudioPlayer(is3DAudio: false, range);

    /// <summary>The digits of the state are a 1, a flag each for water, brushes and wind, and the seconds.</summary>
    public override void PackData(JsonObject json)
    {
        base.PackData(json);
        var text = $"1{(IsWaterOn ? 1 : 0)}{(IsWipeOn ? 1 : 0)}{(isTurnOnWind ? 1 : 0)}{(int)timer}";
        PackArchiveData(json, AttributeName.STATE, int.Parse(text, CultureInfo.InvariantCulture));
    }

    (bool Water, bool Wipe, bool Wind, int Seconds) ReadState()
    {
        var text = archiveData.state.ToString(CultureInfo.InvariantCulture);
        if (text is ['1', var water, var wipe, var wind, _, ..])
            return (water == '1', wipe == '1', wind == '1', int.Parse(text[4..], CultureInfo.InvariantCulture));
        if (archiveData.state != 0) LogBadData($"the state {text} isn't three flags and a time");
        return default;
    }

    /// <summary>The wind ends at once, but begins only when the nozzles have turned.</summary>
    void SwitchWind()
    {
        isTurnOnWind = !isTurnOnWind;
        if (isTurnOnWind) isWindMachineEffDone = false;
        else SetWindItemEffect(false);
    }

    void StepNozzles()
    {
        var angle = Angles.Blend(nozzleAngle, TargetAngle, TurnSpeed * Clock.FrameTime);
        var left = MathF.Abs(TargetAngle - angle);
        if (left < BlowsWithin && !isWindMachineEffDone) SetWindItemEffect(isTurnOnWind);
        TurnNozzles(left < StopsWithin ? TargetAngle : angle);
    }

    void TurnNozzles(float angle)
    {
        nozzleAngle = angle;
        foreach (var nozzle in nozzles) nozzle.SetLocalRotationZ(angle);
    }

    void ShowButtons()
    {
        waterBtn.Find("Mask").SetObjectActive(IsWaterOn);
        wipeBtn.Find("Mask").SetObjectActive(IsWipeOn);
        windBtn.Find("Mask").SetObjectActive(isTurnOnWind);
    }
}
