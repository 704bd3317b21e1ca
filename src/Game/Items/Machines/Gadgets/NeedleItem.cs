namespace Brambletown.Game;

/// <summary>What has a compass needle, "Pole". It swings six times, a second each, and comes to rest where it was.</summary>
public abstract class NeedleItem : BaseItem
{
    const int Legs = 6;
    const float LegTime = 1;

    /// <summary>Where each leg begins, and the last one ends.</summary>
    readonly float[] animAngles = new float[Legs + 1];

    Countdown leg;
    int curIndex;

    protected Node pole = null!;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        pole = Child("Pole");
    }

    /// <summary>Starts the needle, to the left first. False while it swings.</summary>
    protected bool Swing()
    {
        if (leg.IsRunning) return false;
        for (var i = 1; i < Legs; i++) animAngles[i] = animAngles[i - 1] + (i % 2 == 0 ? 1 : -1) * Chance.Range(60, 180);
        curIndex = 0;
        leg.Start(LegTime);
        return true;
    }

    public override void LateTick()
    {
        base.LateTick();
        if (!leg.IsRunning) return;
        var isOver = leg.Ends();
        var (from, to) = (animAngles[curIndex], animAngles[curIndex + 1]);
        pole.SetLocalRotationZ(from + Angles.Between(from, to) * leg.Progress);
        if (isOver && ++curIndex < Legs) leg.Start(LegTime);
    }
}
