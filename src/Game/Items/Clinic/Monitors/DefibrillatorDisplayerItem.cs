namespace Brambletown.Game;

/// <summary>
/// The screen of the paddles. While one of them is on a patient its readings change, in bursts of a second with a short rest between.
/// </summary>
[Needs("Model/ECG")]
public class DefibrillatorDisplayerItem : MonitorItem
{
    const int Least = 60, Most = 99, LeastAtFirst = 70, MostAtFirst = 88;
    const float RestTime = 0.4f, BurstTime = 1;

    readonly List<BaseItem> targets = [];

    VitalSigns signs = null!;
    float cycle;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        signs = SignsOn("", Least, Most);
    }

    /// <summary>A paddle has met somebody. A second one joins in.</summary>
    public void AddTarget(BaseItem paddle)
    {
        if (targets.Count == 0) signs.Start(LeastAtFirst, MostAtFirst, loops: false);
        if (!targets.Contains(paddle)) targets.Add(paddle);
    }

    public void RemoveTarget(BaseItem paddle)
    {
        if (targets.Remove(paddle) && targets.Count == 0) signs.Stop();
    }

    public override void LateTick()
    {
        base.LateTick();
        if (targets.Count == 0) return;
        cycle = (cycle + Clock.FrameTime) % (RestTime + BurstTime);
        if (cycle >= RestTime) signs.Wander();
    }
}
