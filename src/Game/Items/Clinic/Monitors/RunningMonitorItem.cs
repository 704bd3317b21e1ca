namespace Brambletown.Game;

/// <summary>A monitor whose readings wander from 0 to 99 for as long as it runs.</summary>
/// <param name="loops">Its wave goes on; otherwise it runs once, and stays on its last frame.</param>
[Needs("Model/ECG")]
public abstract class RunningMonitorItem(bool loops) : MonitorItem
{
    const int Least = 0, Most = 99;

    VitalSigns signs = null!;

    public bool isRunning { get; private set; }

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        signs = SignsOn("", Least, Most);
    }

    /// <summary>Nothing happens if it runs already, or has stopped.</summary>
    public virtual void IsRunning(bool val)
    {
        if (val == isRunning) return;
        isRunning = val;
        if (val) signs.Start(loops);
        else signs.Stop();
    }

    public override void LateTick()
    {
        base.LateTick();
        if (isRunning) signs.Wander();
    }
}
