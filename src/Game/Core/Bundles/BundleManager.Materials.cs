using System.Diagnostics.CodeAnalysis;

namespace Brambletown.Game;

// Renderers that look alike share a material.
public sealed partial class BundleManager
{
    readonly Dictionary<Shader, Material> materials = [];
    readonly Dictionary<(Shader, Texture), Material> texturedMaterials = [];

    /// <summary>A shader by a name of <see cref="ShaderConst"/>.</summary>
    public Shader? GetShader(string name) => Shader.Find(name);

    /// <summary>What sprites are drawn with; they bring their texture along.</summary>
    [return: NotNullIfNotNull(nameof(shader))]
    public Material? GetMaterial(Shader? shader)
    {
        if (shader == null) return null;
        if (!materials.TryGetValue(shader, out var material)) materials[shader] = material = NewMaterial(shader);
        return material;
    }

    /// <summary>For sprites that shine now and then: what shines isn't darkened in a dark place.</summary>
    public Material? GetShiningMaterial(bool shines) => GetMaterial(GetShader(shines ? ShaderConst.UNLIT : ShaderConst.LIT));

    /// <summary>For meshes and the like, which have no texture of their own. It is shared until the place changes.</summary>
    [return: NotNullIfNotNull(nameof(shader))]
    public Material? GetMaterial(Shader? shader, Texture? texture)
    {
        if (shader == null || texture == null) return GetMaterial(shader);
        var key = (shader, texture);
        if (!texturedMaterials.TryGetValue(key, out var material)) texturedMaterials[key] = material = NewMaterial(shader, texture);
        return material;
    }

    /// <summary>One that nobody else draws with.</summary>
    public Material NewMaterial(Shader shader, Texture? texture = null) => new(shader, texture);
}
