using System.Runtime.InteropServices;

namespace Brambletown.Engine;

/// <summary>
/// A figure of many parts that moves as one thing, at one depth. While it is hidden it stands still and completes
/// nothing. Its <see cref="Renderer.Color"/> tints and fades the whole figure.
/// </summary>
public sealed class SkeletalAnimation : Renderer
{
    Material?[] materials = [];
    int[] materialOfPart = [];
    int changesSeen;

    [Setting] public SkeletonData? Data { get; set; }

    /// <summary>What plays from the start; none if empty.</summary>
    [Setting] public string StartAnimation { get; set; } = "";

    [Setting] public bool IsLooping { get; set; } = true;

    /// <summary>Among widgets: drawn in the order of the tree.</summary>
    [Setting] public bool IsWidget { get; set; }

    /// <summary>None until the component has been created with data.</summary>
    public AnimationState? State { get; private set; }

    public Skeleton? Skeleton { get; private set; }

    /// <summary>What is drawn in place of the figure's own materials.</summary>
    public MaterialOverrides Overrides { get; } = new();

    /// <summary>The figure's own materials, one for each picture page and shader; shared by all who look like that.</summary>
    public IReadOnlyList<Material> SourceMaterials => Data?.Materials ?? [];

    /// <summary>What is drawn in this frame; the next one starts from <see cref="Overrides"/> again.</summary>
    public override Material?[] Materials
    {
        get => materials;
        set => materials = value;
    }

    public override Material? Material
    {
        get => materials.Length > 0 ? materials[0] : null;
        set
        {
            if (materials.Length > 0) materials[0] = value;
        }
    }

    internal List<BoneFollower> Followers { get; } = [];

    /// <summary>Those that draw a section of it in its place.</summary>
    internal List<SkeletonPartsRenderer> PartsRenderers { get; } = [];

    /// <summary>It is enabled and shown.</summary>
    internal bool IsOnStage { get; private set; }

    internal override bool InTreeOrder => IsWidget;

    private protected override void CopyMaterials()
    {
        foreach (var source in SourceMaterials) Overrides.Set(source, Overrides.For(source).Copy());
        if (Data != null) ChooseMaterials();
    }

    public override void OnCreate()
    {
        if (Data is not { } data) return;
        State = new(data, this);
        Skeleton = new(data);
        materialOfPart = [.. data.parts.Select(data.MaterialOf)];
        if (StartAnimation != "") State.SetAnimation(0, StartAnimation, IsLooping);
        Update(0);
    }

    /// <summary>Goes on by so many seconds; with 0 it only takes the pose at once.</summary>
    public void Update(float seconds)
    {
        if (State == null || Skeleton == null) return;
        State.Advance(seconds);
        Skeleton.Pose(State);
        ChooseMaterials();
        if (changesSeen == Skeleton.Changes) return;
        changesSeen = Skeleton.Changes;
        Reshape();
        ReshapeSections();
        foreach (var follower in Followers) follower.Follow();
    }

    internal void Advance(float time) => Update(time);

    internal override void Enter()
    {
        base.Enter();
        Host.Current.Motions.Skeletons.Add(this);
        IsOnStage = true;
        ReshapeSections();
    }

    internal override void Exit()
    {
        base.Exit();
        Host.Current.Motions.Skeletons.Remove(this);
        IsOnStage = false;
    }

    internal override void OnMoved(Moved change)
    {
        base.OnMoved(change);
        ReshapeSections();
    }

    internal override void Draw(Batch batch) => DrawParts(batch, by: this);

    /// <summary>Draws the parts that fall to that renderer.</summary>
    internal void DrawParts(Batch batch, Renderer by)
    {
        if (Data == null || Skeleton == null || Color.A <= 0) return;
        var world = Node.ToWorld;
        for (var i = 0; i < Data.parts.Count; i++)
        {
            var part = Data.parts[i];
            var color = Skeleton.ColorOf(i) * Color;
            if (part.sprite == null || color.A <= 0 || RendererOf(part) != by) continue;
            var (material, place) = (materialOfPart[i] < materials.Length ? materials[materialOfPart[i]] : null, Skeleton.PlaceOf(part.bone) * world);
            if (batch.Outline(by, material, place, part.sprite.Bounds, part.sprite, color)) continue;
            batch.BeginSprite(by, part.sprite, material);
            batch.Picture(place, part.sprite.Bounds, part.sprite, color);
        }
    }

    private protected override Rect FindBounds()
    {
        var world = Node.ToWorld;
        return Skeleton?.BoundsThrough(world) ?? new(world.Translation, world.Translation);
    }

    internal Renderer RendererOf(BonePart part)
    {
        foreach (var renderer in PartsRenderers)
            if (renderer.Section == part.section) return renderer;
        return this;
    }

    void ReshapeSections()
    {
        foreach (var renderer in PartsRenderers) renderer.FigureHasMoved();
    }

    /// <summary>The same array as long as it fits: this runs every frame.</summary>
    void ChooseMaterials()
    {
        var own = Data!.Materials;
        if (materials.Length != own.Count) materials = new Material?[own.Count];
        for (var i = 0; i < own.Count; i++) materials[i] = Overrides.For(own[i]);
    }
}

/// <summary>An ordered table: a figure's own material, and the one that is drawn in its place.</summary>
public sealed class MaterialOverrides
{
    readonly List<(Material Source, Material Drawn)> entries = [];

    public int Count => entries.Count;

    public ReadOnlySpan<(Material Source, Material Drawn)> All => CollectionsMarshal.AsSpan(entries);

    public void Set(Material source, Material drawn)
    {
        var at = entries.FindIndex(e => e.Source == source);
        if (at < 0) entries.Add((source, drawn));
        else entries[at] = (source, drawn);
    }

    public void Clear() => entries.Clear();

    public Material For(Material source)
    {
        foreach (var entry in entries)
            if (entry.Source == source) return entry.Drawn;
        return source;
    }
}
