/*
 * Shows how far a build has come: Show takes counts from several threads under one lock, and End,
 * which reads the last count without it, comes after them with a summary.
 */
using System.Diagnostics;

namespace Brambletown.ContentBuilder;

/// <summary>"content: 12 of 340", written over itself on a terminal, and a line every two seconds elsewhere, as in a build.</summary>
sealed class ProgressLine
{
    readonly Lock turn = new();
    readonly Stopwatch sinceLine = Stopwatch.StartNew();
    int shown;

    public void Show(int done, int all)
    {
        lock (turn)
        {
            // Counts may arrive out of order: after 12, a late 11 is dropped.
            if (done <= shown) return;
            shown = done;
            if (!Console.IsOutputRedirected) Console.Write($"\rcontent: {done} of {all}");
            else if (sinceLine.Elapsed.TotalSeconds >= 2)
            {
                Console.WriteLine($"content: {done} of {all}");
                sinceLine.Restart();
            }
        }
    }

    public void End(TimeSpan time, int painted)
    {
        if (shown == 0) return;
        // The summary is longer than the counter, so it covers it whole.
        if (!Console.IsOutputRedirected) Console.Write('\r');
        Console.WriteLine($"content: built {shown} parts in {time.TotalSeconds:0.0} s, and painted {painted} pictures for them");
    }
}
