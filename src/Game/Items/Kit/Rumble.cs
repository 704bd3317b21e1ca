namespace Brambletown.Game;

/// <summary>The jolts of a running machine: an item tilts a little by chance, and its model hops. Step it once a frame.</summary>
/// <param name="item">What shakes.</param>
/// <param name="restY">Where its model is at rest.</param>
public sealed class Rumble(BaseItem item, float restY)
{
    const float Interval = 0.04f, MostTilt = 0.6f, MostHop = 0.04f;

    Metronome jolt;

    public Rumble(BaseItem item) : this(item, item.originalModelOffsetY) { }

    public void Step()
    {
        if (jolt.Every(Interval)) Pose(Chance.Range(-MostTilt, MostTilt), Chance.Range(0, MostHop));
    }

    public void Rest() => Pose(tilt: 0, hop: 0);

    void Pose(float tilt, float hop)
    {
        if (!item.IsAlive()) return;
        item.Node.SetLocalRotationZ(tilt);
        item.model.SetLocalY(restY + hop);
    }
}
