namespace Brambletown.Engine;

/// <summary>Something that is drawn at its node's place, over all that is deeper.</summary>
public abstract partial class Renderer : Component
{
    ValueBlock? values;
    bool ownsMaterials;
    Rect bounds;
    bool areBoundsKnown;

    [Setting] public Color Color { get; set; } = Color.White;

    /// <summary>The first material. None means plain: the texture in the renderer's colour.</summary>
    [Setting] public virtual Material? Material { get; set; }

    /// <summary>All of them. Write a changed array back to make it count.</summary>
    public virtual Material?[] Materials
    {
        get => [Material];
        set => Material = value.Length > 0 ? value[0] : null;
    }

    /// <summary>Drawn only within a <see cref="SpriteMask"/>.</summary>
    [Setting] public bool IsMasked { get; set; }

    /// <summary>The upright rectangle around it, in world units.</summary>
    public Rect Bounds
    {
        get
        {
            if (areBoundsKnown) return bounds;
            // The place is read before the note is made: reading it is what lets the next change be told.
            bounds = FindBounds();
            areBoundsKnown = true;
            return bounds;
        }
    }

    /// <summary>Materials that nobody else draws with: copies, made when first asked for.</summary>
    public Material?[] GetOwnMaterials()
    {
        if (!ownsMaterials) CopyMaterials();
        ownsMaterials = true;
        return Materials;
    }

    private protected virtual void CopyMaterials() =>
        Materials = Array.ConvertAll(Materials, static material => material?.Copy());

    /// <summary>Reads the values that only this renderer has, to change some and to hand them back.</summary>
    public void GetValues(ValueBlock into)
    {
        if (values == null) into.Clear();
        else values.CopyTo(into);
    }

    /// <summary>Values for this renderer alone; they beat the material's.</summary>
    public void SetValues(ValueBlock from) => from.CopyTo(values ??= new());

    internal ValueBlock? Values => values;

    /// <summary>Widgets are drawn in the order of the tree; everything else by its depth.</summary>
    internal virtual bool InTreeOrder => false;

    /// <summary>The target of the <see cref="TextureCamera"/> whose picture it shows, if it shows one.</summary>
    internal Texture? LivePicture => ShownTexture is { IsLive: true } target ? target : null;

    private protected virtual Texture? ShownTexture => null;

    /// <summary>Called each frame while it is in view. Nothing that is drawn may lie outside of the bounds.</summary>
    internal abstract void Draw(Batch batch);

    /// <summary>In world units; asked for again only after the node has moved or <see cref="Reshape"/> was called.</summary>
    private protected abstract Rect FindBounds();

    /// <summary>Its size or shape is another one now.</summary>
    private protected void Reshape() => areBoundsKnown = false;
}
