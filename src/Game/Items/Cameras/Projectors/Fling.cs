namespace Brambletown.Game;

/// <summary>What a finger spins: it follows the finger, and goes on by itself when that lifts. Keep it in a field that is not readonly.</summary>
public struct Fling
{
    /// <summary>How many of the finger's last steps decide how fast it leaves.</summary>
    const int Steps = 5;

    /// <summary>Units a second: the most, where it begins to brake, and where it stops.</summary>
    const float Fastest = 80, Slow = 15, Still = 2;

    const float ShareOfFinger = 0.5f;

    (float Way, float Time)[]? steps;
    int next, direction;
    float lastX, speed;
    bool isHeld;

    public void Hold(float x)
    {
        (lastX, speed, isHeld) = (x, 0, true);
        Forget(newDirection: 0);
    }

    /// <returns>How far the finger has gone since the last time.</returns>
    public float Follow(float x)
    {
        var way = x - lastX;
        lastX = x;
        if (way != 0 && MathF.Sign(way) != direction) Forget(MathF.Sign(way));
        if (direction == 0 || steps == null) return way;
        steps[next] = (way, Clock.FrameTime);
        next = (next + 1) % Steps;
        return way;
    }

    public void Release()
    {
        isHeld = false;
        var (way, time) = (0f, 0f);
        for (var i = 0; i < steps?.Length; i++) (way, time) = (way + steps[i].Way, time + steps[i].Time);
        if (time > 0) speed = Math.Clamp(way / time * ShareOfFinger, -Fastest, Fastest);
    }

    /// <summary>How far it goes by itself in this frame.</summary>
    public float Step()
    {
        if (isHeld || speed == 0) return 0;
        speed -= speed * MathF.Min(Clock.FrameTime, 1);
        if (MathF.Abs(speed) < Still) speed = 0;
        else if (MathF.Abs(speed) < Slow) speed = MathUtil.Toward(speed, 0, 1);
        return speed * Clock.FrameTime;
    }

    /// <summary>A finger that turns back begins anew.</summary>
    void Forget(int newDirection)
    {
        Array.Clear(steps ??= new (float, float)[Steps]);
        (next, direction) = (0, newDirection);
    }
}
