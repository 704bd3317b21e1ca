namespace Brambletown.Game;

/// <summary>The monitor beside a bed, which beeps while it runs. A tap switches it, or a mask or a drip that somebody gets.</summary>
[ScriptType(ItemScriptTypeConst.ECG), Silent(Hook.DragSound)]
public class ECGItem : ECGBItem
{
    public override void IsRunning(bool val)
    {
        base.IsRunning(val);
        Hum(AudioConst.ECG, on: val);
    }
}
