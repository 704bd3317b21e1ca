using System.Numerics;

namespace Brambletown.Engine;

/// <summary>A shader with its texture and values. Renderers that look alike share one.</summary>
public sealed class Material(Shader shader, Texture? mainTexture = null) : Asset(mainTexture?.Name ?? "")
{
    public const string MainTextureName = "_MainTex";

    /// <summary>What sprites are drawn with unless they say otherwise.</summary>
    internal static readonly Material Default = new(Shader.Unlit) { Name = Shader.Unlit.Name };

    public Shader Shader { get; set; } = shader;

    /// <summary>Sprites bring their own; meshes are drawn with this one.</summary>
    public Texture? MainTexture { get; set; } = mainTexture;

    internal ValueBlock Values { get; } = new();

    public void SetFloat(string name, float value) => Values.SetFloat(name, value);
    public void SetVector(string name, Vector4 value) => Values.SetVector(name, value);
    public void SetColor(string name, Color value) => Values.SetColor(name, value);

    public void SetTexture(string name, Texture? value)
    {
        if (name == MainTextureName) MainTexture = value;
        else Values.SetTexture(name, value);
    }

    public float GetFloat(string name) => Values.GetFloat(name);
    public Vector4 GetVector(string name) => Values.GetVector(name);
    public Color GetColor(string name) => Values.GetColor(name);
    public Texture? GetTexture(string name) => name == MainTextureName ? MainTexture : Values.GetTexture(name);

    public Material Copy()
    {
        var copy = new Material(Shader, MainTexture) { Name = Name };
        Values.CopyTo(copy.Values);
        return copy;
    }
}
