/*
 * Measures a step and its garbage while many displays keep changing. NewClocks fills the home
 * through AddClocks, starts what it finds by script type, and lets it run for two seconds before
 * anything is measured. The monitors have a home of their own, since they are switched on in
 * another way.
 */
using Brambletown.Game;
using static Brambletown.Game.ItemScriptTypeConst;

namespace Brambletown.Bench;

// Fifty clocks, timers, stopwatches and counters among the home's things, all of them running; and the monitors of a hospital.
sealed partial class Places
{
    const int ClocksAndCounters = 50;

    static readonly int[] clockTypes =
    [
        CLOCK_A, CLOCK_B, CLOCK_C, CLOCK_TAP, FLIP_PHONE_ITEM, COUNTDOWN_TIMER_B, COUNTDOWN_TIMER_C, COUNTDOWN_TIMER_D, TIMING_HAT,
        MULTIPLE_TIMER, SPEED_COUNTER, LOOP_RANDOM_NUM,
    ];

    /// <summary>Milliseconds of a step.</summary>
    public static double ClocksRunning()
    {
        using var full = NewClocks();
        return full.MeasureSteps();
    }

    public static double ClocksGarbage()
    {
        using var full = NewClocks();
        return Frames.MeasureGarbage(_ => full.place.Run(frames: 1));
    }

    public static double MonitorsGarbage()
    {
        using var full = NewFull(static to =>
        {
            // Even numbers give one kind and odd ones the other, three of each.
            for (var i = 0; i < 6; i++) to.Add(i % 2 == 0 ? "hospitalmonitor" : "laboratorymonitor");
        });
        foreach (var monitor in full.place.Scene.GetAllItem().OfType<ECGBItem>()) monitor.IsRunning(true);
        full.place.Run(seconds: 2f);
        return Frames.MeasureGarbage(_ => full.place.Run(frames: 1));
    }

    static Places NewClocks()
    {
        var full = NewFull(AddClocks);
        // This also finds clocks that the home had already, so the check below asks for at least
        // fifty. The list is made before any is touched.
        var clocks = full.place.Scene.GetAllItem().Where(item => clockTypes.Contains(item.itemData.scriptType)).ToList();
        foreach (var clock in clocks)
        {
            // Timers with buttons have their own way to start, and a multiple timer that plays
            // already is left alone. The others start by a touch.
            if (clock is ButtonTimerItem timer) timer.StartOrPause();
            else if (clock is not MultipleTimerItem { isPlay: true }) clock.QuicklyTouch(null);
        }
        if (clocks.Count < ClocksAndCounters) throw new InvalidOperationException($"Only {clocks.Count} clocks are there.");
        full.place.Run(seconds: 2f);
        return full;
    }

    static void AddClocks(Places to)
    {
        var kinds = SceneModel.Instance.GetItemData().Where(row => clockTypes.Contains(row.scriptType)).Select(row => row.id).ToArray();
        // Goes round the kinds: of 20, the first ten would come three times and the rest twice.
        // There must be at least one, or the remainder throws.
        for (var i = 0; i < ClocksAndCounters; i++) to.Add(kinds[i % kinds.Length]);
    }
}
