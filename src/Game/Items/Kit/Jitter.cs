namespace Brambletown.Game;

/// <summary>Shakes a node around its rest position, and puts it back there. It leaves depth and angle alone.</summary>
public readonly struct Jitter(Node node, Vector2 rest)
{
    /// <summary>The node rests where it is now.</summary>
    public Jitter(Node node) : this(node, node.LocalPosition.XY) { }

    /// <summary>A buzz: it jumps to a new spot by chance, at most so far to each side, up or down.</summary>
    public void Jump(float amount) => Shift(ByChance(amount));

    /// <summary>A softer wobble: this frame's step toward such a spot.</summary>
    /// <param name="amount">How far the spot may be from the rest position.</param>
    /// <param name="speed">The share of the way that it would go in a second.</param>
    public void Drift(float amount, float speed) =>
        Shift(Vector2.Lerp(node.LocalPosition.XY - rest, ByChance(amount), Math.Clamp(speed * Clock.FrameTime, 0, 1)));

    /// <summary>A jolt of something that stands on the floor: only upward.</summary>
    public void Hop(float height) => Shift(new(0, Chance.Range(0, height)));

    public void Shift(Vector2 offset) => node.SetLocalXY(rest.X + offset.X, rest.Y + offset.Y);

    public void Rest() => Shift(Vector2.Zero);

    static Vector2 ByChance(float amount) => new(Chance.Range(-amount, amount), Chance.Range(-amount, amount));
}
