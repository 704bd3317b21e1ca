namespace Brambletown.Game;

/// <summary>Two rods of a machine that glide to and fro, past each other.</summary>
public sealed class SwingingRods(Node stick0, Node stick1)
{
    /// <summary>Units a second, and how far to both sides, seen from their parent.</summary>
    const float speed = 1.5f, MIN_X = -0.9f, MAX_X = 0.6f;

    bool goesRight0, goesRight1;

    /// <summary>They set out from where they are, each its own way.</summary>
    public void Start() => (goesRight0, goesRight1) = (true, false);

    /// <summary>Takes this frame's step.</summary>
    public void Step()
    {
        Glide(stick0, ref goesRight0);
        Glide(stick1, ref goesRight1);
    }

    static void Glide(Node stick, ref bool goesRight)
    {
        var x = stick.LocalPosition.X;
        if (goesRight ? x >= MAX_X : x <= MIN_X) goesRight = !goesRight;
        stick.SetLocalX(x + (goesRight ? speed : -speed) * Clock.FrameTime);
    }
}
