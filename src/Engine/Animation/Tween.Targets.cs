namespace Brambletown.Engine;

// What can be tweened. Each takes its start value when it is made, also if it has a delay.
public sealed partial class Tween
{
    /// <summary>Hands <paramref name="set"/> a number in every frame. It belongs to the node, and ends with it.</summary>
    public static Tween Number(Node node, float from, float to, float duration, Action<float> set, Action? onComplete = null,
        Ease ease = default, float delay = 0) =>
        new(node, t => set(t == 1 ? to : from + (to - from) * t), duration, ease, delay, onComplete);

    /// <summary>Only waits, and then calls: unless it was stopped or the node is gone. With no time to wait it calls at once.</summary>
    public static Tween After(Node node, float seconds, Action call) => new(node, static _ => { }, 0, default, seconds, call);

    public static Tween LocalPosition(Node node, Vector3 to, float duration, Action? onComplete = null, Ease ease = default, float delay = 0)
    {
        var from = node.LocalPosition;
        return new(node, t => node.LocalPosition = t == 1 ? to : from + (to - from) * t, duration, ease, delay, onComplete);
    }

    public static Tween LocalY(Node node, float to, float duration, Action? onComplete = null, Ease ease = default, float delay = 0) =>
        Number(node, node.LocalPosition.Y, to, duration, y => node.LocalPosition = node.LocalPosition with { Y = y }, onComplete, ease, delay);

    /// <summary>To an x of the world. Height and depth are left to others.</summary>
    public static Tween X(Node node, float to, float duration, Action? onComplete = null, Ease ease = default, float delay = 0) =>
        Number(node, node.Position.X, to, duration, x => node.Position = node.Position with { X = x }, onComplete, ease, delay);

    /// <summary>To an angle, the shorter way: from 359 degrees to 1 it turns by 2.</summary>
    public static Tween LocalRotation(Node node, float to, float duration, Action? onComplete = null, Ease ease = default, float delay = 0) =>
        Number(node, to - Angles.Between(node.LocalRotation, to), to, duration, angle => node.LocalRotation = angle, onComplete, ease, delay);

    /// <summary>To an angle of the world, the shorter way.</summary>
    public static Tween Rotation(Node node, float to, float duration, Action? onComplete = null, Ease ease = default, float delay = 0) =>
        Number(node, to - Angles.Between(node.Rotation, to), to, duration, angle => node.Rotation = angle, onComplete, ease, delay);

    /// <summary>By so many degrees, counter-clockwise, however far that is: 720 is twice around.</summary>
    public static Tween Turn(Node node, float by, float duration, Action? onComplete = null, Ease ease = default, float delay = 0) =>
        Number(node, node.LocalRotation, node.LocalRotation + by, duration, angle => node.LocalRotation = angle, onComplete, ease, delay);

    /// <summary>Fades a sprite, a skeleton, or whatever else is drawn.</summary>
    public static Tween Alpha(Renderer renderer, float to, float duration, Action? onComplete = null, Ease ease = default, float delay = 0) =>
        Number(renderer.Node, renderer.Color.A, to, duration, alpha => renderer.Color = renderer.Color.WithAlpha(alpha), onComplete, ease, delay);

    /// <summary>Fades the tint of the bones of that name, in this figure alone.</summary>
    public static Tween BoneColor(SkeletalAnimation figure, string bone, Color to, float duration, Ease ease = default)
    {
        var from = figure.Skeleton?.GetColor(bone) ?? to;
        return new(figure.Node, t => figure.Skeleton?.SetColor(bone, t == 1 ? to : Color.Lerp(from, to, t)), duration, ease, 0, null);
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
}
