namespace Brambletown.Game;

/// <summary>Moles, one of which looks out of its hole for a while, and then another one. They are drawn where they hide.</summary>
public sealed class MapViewDiglettObject : Component
{
    /// <summary>In canvas units.</summary>
    const float Height = 37;

    /// <summary>Seconds in which nobody looks out.</summary>
    const float Hiding = 1;

    /// <summary>Ways out or in that take a second.</summary>
    public float speed = 1;

    /// <summary>Seconds that it looks around.</summary>
    public float minInterval, maxInterval;

    public Node[] digletts = [];

    float[] holes = [];
    Countdown rest;
    float animTimer;
    bool isAppear;
    int curDiglettIndex;

    public override void OnCreate()
    {
        holes = [.. digletts.Select(mole => mole.LocalPosition.Y)];
        if (digletts.Length == 0) return;
        Choose();
        Raise(1);
        LookAround();
    }

    public override void LateTick()
    {
        if (digletts.Length == 0 || rest.Lasts()) return;
        animTimer = MathF.Min(1, animTimer + Clock.FrameTime * speed);
        Raise(isAppear ? 1 - animTimer : animTimer);
        if (animTimer < 1) return;
        animTimer = 0;
        if (isAppear)
        {
            isAppear = false;
            Choose();
            rest.Start(Hiding);
        }
        else LookAround();
    }

    void LookAround()
    {
        isAppear = true;
        rest.Start(Chance.Range(minInterval, maxInterval));
    }

    void Choose() => curDiglettIndex = Chance.Range(0, digletts.Length);

    void Raise(float part) => digletts[curDiglettIndex].SetLocalY(holes[curDiglettIndex] + Height * part);
}
