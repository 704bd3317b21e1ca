namespace Brambletown.Game;

/// <summary>The water arch of the car wash. While it sprays, its "Front" and that of its far half sweep to and fro above the belt.</summary>
[ScriptType(ItemScriptTypeConst.CLEAN_CAR_MACHINE_WATER), Needs("Model/Front")]
public class CleanCarMachineWaterItem : BaseItem
{
    const string FarHalfId = "s102cleancarwater1a";
    const float SweepTime = 10, MinBackX = -1.4f, MaxBackX = 2.81f, MinFrontX = -0.92f, MaxFrontX = 3.29f;

    Node front = null!;
    Node? back;
    BaseItem? machineA;
    float timer;

    public bool isOPen { get; private set; }

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        front = Child("Front");
    }

    public void InitMachineA()
    {
        machineA = Partner<BaseItem>(FarHalfId);
        back = machineA?.model?.Find("Front");
    }

    public void IsOPen(bool isOPenVal)
    {
        isOPen = isOPenVal;
        RunDragEffect(isOPen);
        machineA?.RunDragEffect(isOPen);
        Hum(itemData.dragSound?.FirstOrDefault(), isOPen);
    }

    /// <summary>The water is heard all over the place.</summary>
    public override AudioPlayer GetAudioPlayer(bool is3DAudio, float range) => base.GetAudioPlayer(is3DAudio: false, range);

    public override void LateTick()
    {
        if (!isOPen) return;
        timer = (timer + Clock.FrameTime) % (2 * SweepTime);
        var fromLeft = MathUtil.GetHatValue(timer / (2 * SweepTime));
        back.SetLocalX(float.Lerp(MinBackX, MaxBackX, fromLeft));
        front.SetLocalX(float.Lerp(MinFrontX, MaxFrontX, fromLeft));
    }
}
