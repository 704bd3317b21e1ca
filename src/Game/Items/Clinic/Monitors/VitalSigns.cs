namespace Brambletown.Game;

/// <summary>The readings on a patient's monitor, which wander five times a second, and the wave beside them.</summary>
sealed class VitalSigns(Reading[] readings, FrameAnimation wave)
{
    const float Interval = 0.2f;
    const int Step = 2;

    /// <summary>Between what each reading begins, from the first one on.</summary>
    static readonly (int From, int To)[] beginnings = [(10, 29), (30, 59), (60, 89), (10, 88), (60, 89), (10, 88)];

    /// <summary>No monitor has more readings.</summary>
    public static int Most => beginnings.Length;

    Metronome ticks;

    /// <summary>Every reading begins in a range of its own.</summary>
    /// <param name="loops">Otherwise the wave runs once, and stays on its last frame.</param>
    public void Start(bool loops)
    {
        for (var i = 0; i < readings.Length; i++) readings[i].Begin(beginnings[i].From, beginnings[i].To);
        Run(loops);
    }

    /// <summary>All begin between the same two.</summary>
    public void Start(int from, int to, bool loops)
    {
        foreach (var reading in readings) reading.Begin(from, to);
        Run(loops);
    }

    /// <summary>Zeros, and the first frame of the wave.</summary>
    public void Stop()
    {
        foreach (var reading in readings) reading.Show(0);
        wave.Rewind();
    }

    /// <summary>Call it in every frame in which they may wander.</summary>
    public void Wander()
    {
        if (!ticks.Every(Interval)) return;
        foreach (var reading in readings) reading.Wander(Step);
    }

    void Run(bool loops)
    {
        wave.Play(loops);
        ticks.Reset();
    }
}
