namespace Brambletown.Engine;

/// <summary>
/// Takes a node from how it is now to how it shall be. It goes on while the node is hidden and ends without a word when
/// the node is destroyed. Several may work on one node.
/// </summary>
public sealed class Tween
{
    readonly Node node;
    readonly Action<float> apply;
    readonly float duration;
    readonly Ease ease;
    readonly Action? onComplete;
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

    public static Tween Scale(Node node, Vector3 to, float duration, Action? onComplete = null, Ease ease = default, float delay = 0)
    {
        var from = node.LocalScale;
        return new(node, t => node.LocalScale = from + (to - from) * t, duration, ease, delay, onComplete);
    }

    /// <summary>One leap to a point of the world, <paramref name="height"/> units above the straight way.</summary>
    public static Tween Jump(Node node, Vector3 to, float height, float duration, Action? onComplete = null, float delay = 0)
    {
        var from = node.Position;
        return new(node, t => node.Position = from + (to - from) * t + new Vector3(0, 4 * height * t * (1 - t), 0),
            duration, Ease.Linear, delay, onComplete);
    }

    /// <summary>Slides a widget sideways, on request over whole units only, which keeps its picture crisp.</summary>
    public static Tween AnchoredX(WidgetBox widget, float to, float duration, Action? onComplete = null, Ease ease = default,
        float delay = 0, bool wholeUnits = false)
    {
        var from = widget.AnchoredPosition.X;
        return new(widget.Node, t =>
        {
            var x = from + (to - from) * t;
            widget.AnchoredPosition = widget.AnchoredPosition with { X = wholeUnits ? MathF.Round(x) : x };
        }, duration, ease, delay, onComplete);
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
        if (time >= duration) Complete();
        else apply(ease.At(time, duration));
    }

    void Complete()
    {
        apply(1);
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
