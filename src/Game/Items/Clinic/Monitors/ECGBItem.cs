namespace Brambletown.Game;

/// <summary>A monitor that a tap switches on and off, without a sound: its readings wander from 0 to 99, and the wave runs.</summary>
[ScriptType(ItemScriptTypeConst.ECG_B), Saves(AttributeName.STATE, AlwaysState = true)]
[Needs("Model/ECG")]
public class ECGBItem : MonitorItem
{
    const int Least = 0, Most = 99;

    VitalSigns signs = null!;

    public bool isRunning { get; private set; }

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        signs = SignsOn("", Least, Most);
        IsRunning(data.state == 1);
    }

    /// <summary>Nothing happens if it runs already, or has stopped.</summary>
    public virtual void IsRunning(bool val)
    {
        if (val == isRunning) return;
        isRunning = val;
        archiveData.state = val ? 1 : 0;
        if (val) signs.Start(loops: true);
        else signs.Stop();
    }

    public override void LateTick()
    {
        base.LateTick();
        if (isRunning) signs.Wander();
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        IsRunning(!isRunning);
        Sound(AudioConst.BTN_1);
    }
}
