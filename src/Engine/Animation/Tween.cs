namespace Brambletown.Engine;

/// <summary>
/// Takes a node from how it is now to how it shall be. It goes on while the node is hidden and ends without a word when
/// the node is destroyed. Several may work on one node.
/// </summary>
public sealed partial class Tween
{
    readonly Node node;
    readonly Action<float> apply;
    readonly float duration;
    readonly Ease ease;
    readonly Action? onComplete;
    Action? onStep;
    bool isEndless;
    float wait;
    float time;

    Tween(Node node, Action<float> apply, float duration, Ease ease, float delay, Action? onComplete)
    {
        (this.node, this.apply, this.duration, this.ease, wait, this.onComplete) = (node, apply, duration, ease, delay, onComplete);
        if (!node.IsAlive()) return;
        IsRunning = true;
        if (duration <= 0 && delay <= 0) Complete();
        else Host.Current.Motions.Tweens.Add(this);
    }

    public bool IsRunning { get; private set; }

    /// <summary>Where it is, it stays; nothing is called.</summary>
    public void Stop()
    {
        if (!IsRunning) return;
        IsRunning = false;
        Host.Current.Motions.Tweens.Remove(this);
    }

    /// <summary>Stops every tween of that node, but not those of its children.</summary>
    public static void StopAll(Node? node)
    {
        var tweens = Host.Current.Motions.Tweens;
        for (var i = 0; i < tweens.Count; i++)
            if (tweens[i] is { } tween && tween.node == node) tween.Stop();
    }

    /// <summary>At its end it goes the same way back, and so on until it is stopped. It never completes.</summary>
    public Tween BackAndForth()
    {
        isEndless = true;
        return this;
    }

    /// <summary>Calls in every frame in which it has moved, the last one included.</summary>
    public Tween OnStep(Action call)
    {
        onStep += call;
        return this;
    }

    internal void Advance(float step)
    {
        if (!node.IsAlive())
        {
            Stop();
            return;
        }
        if (wait > 0)
        {
            wait -= step;
            if (wait > 0) return;
            step = -wait;
        }
        time += step;
        if (isEndless && duration > 0)
        {
            time %= 2 * duration;
            Show(ease.At(duration - MathF.Abs(duration - time), duration));
        }
        else if (time >= duration) Complete();
        else Show(ease.At(time, duration));
    }

    void Show(float progress)
    {
        try
        {
            apply(progress);
            if (IsRunning) onStep?.Invoke();
        }
        catch (Exception failure)
        {
            // It would fail again in every frame.
            Stop();
            Log.Failure(this, failure);
        }
    }

    void Complete()
    {
        Show(1);
        if (!IsRunning) return;
        Stop();
        try
        {
            onComplete?.Invoke();
        }
        catch (Exception failure)
        {
            // A tween without a duration ends within the call that made it, and that one has to go on.
            Log.Failure(this, failure);
        }
    }

    public override string ToString() => $"a tween of {node}";
}
