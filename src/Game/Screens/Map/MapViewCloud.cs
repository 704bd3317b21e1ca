namespace Brambletown.Game;

/// <summary>A cloud that drifts to the left end of the map and comes back at the right one, at another height and speed.</summary>
public sealed class MapViewCloud : Component
{
    /// <summary>Between these it flies, in canvas units from the middle of the map.</summary>
    const float Lowest = 350, Highest = 460;

    /// <summary>As far from the middle, nothing is seen of it any more.</summary>
    public float end;

    /// <summary>In canvas units a second.</summary>
    int speed;

    public override void OnBegin() => Start(Chance.Range(-end, end));

    public override void Tick()
    {
        var x = Node.LocalPosition.X - speed * Clock.FrameTime;
        if (x < -end) Start(end);
        else Node.SetLocalX(x);
    }

    void Start(float x)
    {
        Node.SetLocalXY(new(x, Chance.Range(Lowest, Highest)));
        speed = Chance.Range(20, 40);
    }
}
