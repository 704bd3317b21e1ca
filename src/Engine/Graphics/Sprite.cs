namespace Brambletown.Engine;

/// <summary>A rectangle of a texture, with the point that lies on its node.</summary>
public sealed class Sprite(string name, Texture texture, TextureRect rect, Vector2 pivot, float texelsPerUnit = 100) : Asset(name)
{
    /// <summary>The whole texture, held in its middle.</summary>
    public Sprite(Texture texture, Vector2? pivot = null, float texelsPerUnit = 100)
        : this(texture.Name, texture, new(0, 0, texture.Width, texture.Height), pivot ?? new(0.5f, 0.5f), texelsPerUnit) { }

    public Texture Texture { get; } = texture;

    /// <summary>In pixels of the texture, the bottom measured upward.</summary>
    public TextureRect Rect { get; } = rect;

    /// <summary>From 0,0 (bottom left) to 1,1 (top right); beyond it where empty edges were cut off.</summary>
    public Vector2 Pivot { get; } = pivot;

    public float TexelsPerUnit { get; } = texelsPerUnit;

    /// <summary>The edges that keep their size when the sprite is drawn sliced, in texels.</summary>
    public SpriteBorder Border { get; init; }

    /// <summary>There are free texels around it on its page, as the content builder leaves them.</summary>
    internal bool HasRoom
    {
        get;
        init => field = value && Rect.X >= 1 && Rect.Y >= 1
            && Rect.X + Rect.Width <= Texture.Width - 1 && Rect.Y + Rect.Height <= Texture.Height - 1;
    }

    /// <summary>Ask only for drawing it: all that is wanted of its page by then shares a texture.</summary>
    internal TextureSource Source => Texture.SourceOf(Rect);

    /// <summary>Its texels as a texture of their own, with its name: for a pattern or a mask, which can't share a page.</summary>
    public Texture CutOut => field ??= Texture.Cut(Rect, Name);

    /// <summary>One for each size that it is drawn at. Only a few: what twinkles has another size in each frame.</summary>
    List<SpriteOutline>? outlines;

    /// <summary>The parts of it that nothing shines through, from its lower left corner. Only those of a bundle's sprites are known.</summary>
    internal TextureRect[] SolidParts { get; init; } = [];

    /// <summary>Its outline, so many of its texels wide. None, if it has to be painted by hand, as it isn't drawn from a page or is tiny.</summary>
    internal SpriteOutline? OutlineOf(float reach)
    {
        const int most = 4, widest = 32;
        for (var i = 0; i < outlines?.Count; i++)
            if (outlines[i].Reaches(reach)) return outlines[i];
        if (reach > widest || outlines?.Count == most || Source.Texture.Opacity == null) return null;
        outlines ??= [];
        outlines.Add(new(this, reach));
        return outlines[^1];
    }

    /// <inheritdoc cref="Texture.GetPlain"/>
    public byte[] GetPlain(int size = 4) => Texture.GetPlain(Rect, size);

    /// <summary>It may be drawn soon.</summary>
    internal void Want() => Texture.Excerpts?.Want(Rect);

    /// <summary>Width and height in world units.</summary>
    public Vector2 Size { get; } = new(rect.Width / texelsPerUnit, rect.Height / texelsPerUnit);

    /// <summary>The sprite around its node, in the node's units.</summary>
    public Rect Bounds => new(-Pivot * Size, (Vector2.One - Pivot) * Size);
}

public readonly record struct TextureRect(float X, float Y, float Width, float Height);

public readonly record struct SpriteBorder(float Left, float Bottom, float Right, float Top)
{
    public SpriteBorder(float all) : this(all, all, all, all) { }
}
