namespace Brambletown.Game;

/// <summary>Fireworks: figures that go off one after the other, each time somewhere else, by their animation "action".</summary>
public sealed class MapViewFireworksObject : Component
{
    /// <summary>Where they go off, in canvas units from this node.</summary>
    public float minX, maxX, minY, maxY;

    /// <summary>Seconds from one to the next.</summary>
    public float minInterval, maxInterval;

    public float minScale, maxScale;

    public SkeletalAnimation[] fireworks = [];

    float interval;
    int curFireworksIndex;

    public override void OnCreate() => RandomInterval();

    public override void Tick()
    {
        interval -= Clock.FrameTime;
        if (interval > 0) return;
        RandomInterval();
        CreateFireworks();
    }

    public void RandomInterval() => interval = Chance.Range(minInterval, maxInterval);

    public void CreateFireworks()
    {
        if (fireworks.Length == 0) return;
        var firework = fireworks[curFireworksIndex];
        curFireworksIndex = (curFireworksIndex + 1) % fireworks.Length;
        firework.Node.SetLocalXY(Chance.Range(minX, maxX), Chance.Range(minY, maxY));
        firework.Node.SetLocalScaleXY(Chance.Range(minScale, maxScale));
        firework.Node.Active = true;
        firework.State?.StartOver("action", loop: false);
    }
}
