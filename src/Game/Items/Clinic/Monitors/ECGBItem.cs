namespace Brambletown.Game;

/// <summary>A monitor that a tap switches on and off, without a sound of its own.</summary>
[ScriptType(ItemScriptTypeConst.ECG_B), Saves(AttributeName.STATE, AlwaysState = true)]
public class ECGBItem() : RunningMonitorItem(loops: true)
{
    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        IsRunning(data.state == 1);
    }

    public override void IsRunning(bool val)
    {
        base.IsRunning(val);
        archiveData.state = val ? 1 : 0;
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        IsRunning(!isRunning);
        Sound(AudioConst.BTN_1);
    }
}
