namespace Brambletown.Engine;

/// <summary>
/// Draws a shape with a list of materials, each part with the one it names. What is put into the list holds for this
/// very frame.
/// </summary>
public sealed class MeshRenderer : Renderer
{
    Mesh? mesh;

    [Setting]
    public Mesh? Mesh
    {
        get => mesh;
        set
        {
            mesh = value;
            Reshape();
        }
    }

    [Setting] public override Material?[] Materials { get; set; } = [];

    public override Material? Material
    {
        get => Materials.Length > 0 ? Materials[0] : null;
        set
        {
            if (Materials.Length > 0) Materials[0] = value;
            else Materials = [value];
        }
    }

    private protected override Texture? ShownTexture => Material?.MainTexture;

    private protected override Rect FindBounds() => mesh?.Bounds.Through(Node.ToWorld) ?? default;

    /// <summary>Wallpaper without any pattern.</summary>
    bool IsBareWall => Material is { Shader.Look: Look.Paper, MainTexture: null } paper && paper.GetTexture("_ScanTex") == null;

    internal override void Draw(Batch batch)
    {
        if (mesh == null || IsBareWall) return;
        foreach (var part in mesh.Parts)
        {
            batch.Begin(this, null, part.Material < Materials.Length ? Materials[part.Material] : null);
            mesh.Draw(part, batch, Node.ToWorld, Color);
        }
    }
}
