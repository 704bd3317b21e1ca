namespace Brambletown.Game;

/// <summary>A sprite of the face and how far it is drawn from the place of its part.</summary>
public sealed class FaceSpriteData(Sprite? sprite, float x, float y)
{
    public readonly Sprite? sprite = sprite;
    public readonly float x = x, y = y;
}

/// <summary>How one part of the face looks in each expression, counted from 1.</summary>
sealed class ExpressionSprites(string prefix)
{
    readonly Vector2[] offsets = new Vector2[FaceConst.EXPRESSION_NUM];

    /// <summary>Expressions that leave this part alone.</summary>
    public int[] None { get; init; } = [];

    /// <summary>Expressions that show nothing in its place.</summary>
    public int[] Bare { get; init; } = [];

    public (float X, float Y) this[params int[] expressions]
    {
        init
        {
            foreach (var expression in expressions) offsets[expression - 1] = new(value.X, value.Y);
        }
    }

    /// <summary>How far from the place of its part a sprite is shown, if it is one of these.</summary>
    public Vector2? FindOffset(string sprite) =>
        sprite.StartsWith(prefix) && int.TryParse(sprite.AsSpan(prefix.Length), out var expression) ? offsets[expression - 1] : null;

    /// <summary>The entry of expression n stands at n - 1.</summary>
    public FaceSpriteData?[] Load(Func<string, Sprite?> find)
    {
        var entries = new FaceSpriteData?[FaceConst.EXPRESSION_NUM];
        for (var expression = 1; expression <= entries.Length; expression++)
        {
            if (None.Contains(expression)) continue;
            var sprite = Bare.Contains(expression) ? null : find($"{prefix}{expression}");
            entries[expression - 1] = new(sprite, offsets[expression - 1].X, offsets[expression - 1].Y);
        }
        return entries;
    }
}
