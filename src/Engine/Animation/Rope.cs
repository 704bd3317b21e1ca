namespace Brambletown.Engine;

/// <summary>
/// A chain of points that hangs between its node and another one, drawn by the node's <see cref="LineRenderer"/>. It holds
/// nothing back: pulled further than its length, it grows. Once it hangs still it sleeps, until one of its ends moves.
/// </summary>
public sealed class Rope : Component
{
    const int Links = 24, PassesPerStep = 10, MostStepsPerFrame = 8, MostStepsToSettle = 600;
    const float StepTime = 1 / 120f, Gravity = 25;

    /// <summary>The share of its speed that a point keeps in a step.</summary>
    const float Momentum = 0.97f;

    /// <summary>A pulled rope stays this much longer than the way between its ends, and so sags a little.</summary>
    const float LeastSlack = 1.01f;

    /// <summary>A point keeps so many links away from the next but one, which rounds the bend of a cable that hangs double.</summary>
    const float LeastSpan = 1.94f, Stiffness = 0.3f;

    /// <summary>It is still when no point has moved further than this in a step, for so many steps.</summary>
    const float StillWay = 0.0002f, StillSteps = 30;

    readonly Vector2[] points = new Vector2[Links + 1], before = new Vector2[Links + 1];
    LineRenderer? line;
    bool isLaid;
    int stillFor;
    float owed;

    /// <summary>In world units.</summary>
    [Setting] public float Length { get; set; } = 2;

    /// <summary>What its far end is tied to. Without it nothing is drawn.</summary>
    public Node? End
    {
        get;
        set
        {
            if (field != value) LayOut();
            field = value;
        }
    }

    public bool IsAsleep => stillFor >= StillSteps;

    /// <summary>Forgets how it swings: in the next picture it hangs at rest between its ends.</summary>
    public void LayOut() => isLaid = false;

    internal override void Enter()
    {
        line = Node.GetComponent<LineRenderer>();
        Host.Current.Motions.Ropes.Add(this);
        LayOut();
    }

    internal override void Exit() => Host.Current.Motions.Ropes.Remove(this);

    internal void Advance(float time)
    {
        if (!End.IsAlive())
        {
            if (line?.PointCount > 0) line.Clear();
            return;
        }
        var (start, end) = (Node.Position.XY, End.Position.XY);
        if (!isLaid) Settle(start, end);
        else if (IsAsleep && start == points[0] && end == points[Links]) return;
        else Swing(start, end, time);
        for (var i = 0; i <= Links; i++) line?.SetPoint(i, points[i]);
    }

    void Settle(Vector2 start, Vector2 end)
    {
        var sag = MathF.Sqrt(MathF.Max(Length * Length - Vector2.DistanceSquared(start, end), 0)) / 2;
        var bulge = MathF.CopySign(sag / 5, start.X - end.X);
        for (var i = 0; i <= Links; i++)
        {
            var share = (float)i / Links;
            // It begins as a loop: between ends right above each other, a straight line would never open.
            var loop = new Vector2(bulge * MathF.Sin(2 * MathF.PI * share), -sag * MathF.Sin(MathF.PI * share));
            points[i] = before[i] = Vector2.Lerp(start, end, share) + loop;
        }
        (points[0], points[Links], isLaid, stillFor) = (start, end, true, 0);
        for (var i = 0; i < MostStepsToSettle && !IsAsleep; i++) Step();
    }

    /// <summary>In steps of one length, so that it hangs the same at any frame rate.</summary>
    void Swing(Vector2 start, Vector2 end, float time)
    {
        if (start != points[0] || end != points[Links]) stillFor = 0;
        (points[0], points[Links]) = (start, end);
        for (owed = MathF.Min(owed + time, MostStepsPerFrame * StepTime); owed >= StepTime; owed -= StepTime) Step();
    }

    void Step()
    {
        for (var i = 1; i < Links; i++)
        {
            var way = (points[i] - before[i]) * Momentum - new Vector2(0, Gravity * StepTime * StepTime);
            before[i] = points[i];
            points[i] += way;
        }
        var link = MathF.Max(Length, Vector2.Distance(points[0], points[Links]) * LeastSlack) / Links;
        for (var pass = 0; pass < PassesPerStep; pass++)
        {
            for (var i = 0; i < Links; i++) Space(i, i + 1, link, strength: 1);
            for (var i = 0; i < Links - 1; i++)
                if (Vector2.Distance(points[i], points[i + 2]) < link * LeastSpan) Space(i, i + 2, link * LeastSpan, Stiffness);
        }
        stillFor++;
        for (var i = 1; i < Links; i++)
            if (Vector2.DistanceSquared(points[i], before[i]) > StillWay * StillWay) stillFor = 0;
    }

    /// <summary>Moves two points toward being that far apart. The rope's ends stay where they are.</summary>
    void Space(int first, int second, float distance, float strength)
    {
        var way = points[second] - points[first];
        var length = way.Length();
        if (length == 0) return;
        var shift = way * (strength * (length - distance) / length);
        if (first == 0) points[second] -= shift;
        else if (second == Links) points[first] += shift;
        else (points[first], points[second]) = (points[first] + shift / 2, points[second] - shift / 2);
    }
}
