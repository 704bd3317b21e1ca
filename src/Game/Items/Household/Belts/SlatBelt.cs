namespace Brambletown.Game;

/// <summary>
/// A short belt that runs to the right now and then. Its slats go round from the last one's place to the first one's, and take
/// along what lies on them.
/// </summary>
sealed class SlatBelt
{
    readonly Node[] slats;
    readonly float end, farthest;

    /// <param name="belt">Its children are the slats, from the left.</param>
    /// <param name="farthest">Nothing is taken further than that, seen from the platform.</param>
    public SlatBelt(Node belt, float farthest)
    {
        (slats, this.farthest) = (belt.GetChildren(), farthest);
        if (slats is [var first, .., var last]) (end, Length) = (last.LocalPosition.X, last.LocalPosition.X - first.LocalPosition.X);
    }

    /// <summary>After so long a way all slats are where they were.</summary>
    public float Length { get; }

    public void Carry(float way, ChildList items)
    {
        foreach (var slat in slats)
        {
            var x = slat.LocalPosition.X + way;
            slat.SetLocalX(x > end ? x - Length : x);
        }
        foreach (var item in items)
            if (item.IsStatic() && item.GetLocalPosition().X is var x && x < farthest) item.SetLocalPositionX(MathF.Min(x + way, farthest));
    }
}
