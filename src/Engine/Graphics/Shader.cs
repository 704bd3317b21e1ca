using System.Numerics;

namespace Brambletown.Engine;

/// <summary>A way of drawing, known by its name.</summary>
public sealed class Shader
{
    static readonly Dictionary<string, Shader> all = new Shader[]
    {
        new("Sprites/Default", Look.Plain),
        new("Sprites/Lit", Look.Plain) { IsLit = true },
        new("Sprites/FillLit", Look.Fill) { IsLit = true, IsFilled = true },
        new("Sprites/WaterUnlit", Look.Water),
        new("Sprites/WaterLit", Look.Water) { IsLit = true },
        new("Sprites/WaterFillLit", Look.Water) { IsLit = true, IsFilled = true },
        new("Sprites/Gray", Look.Gray),
        new("Sprites/Outline", Look.Outline),
        new("Sprites/Shutter", Look.Plain) { IsLit = true },
        new("Sprites/CircleFill", Look.Plain) { IsLit = true },
        new("Sprites/SpineUnlit", Look.Plain),
        new("Custom/TextureReview", Look.Plain),
    }.ToDictionary(shader => shader.Name);

    Shader(string name, Look look) => (Name, Look) = (name, look);

    public static Shader Unlit { get; } = all["Sprites/Default"];

    public string Name { get; }

    internal Look Look { get; }

    /// <summary>Takes on the colour of the scene's light.</summary>
    internal bool IsLit { get; private init; }

    internal bool IsFilled { get; private init; }

    public static Shader? Find(string name) => all.GetValueOrDefault(name);

    /// <summary>A value that all shaders see, such as the colour of the scene's light, "_SceneLightColor".</summary>
    public static void SetGlobalColor(string name, Color value) => Host.Current.Drawing.Globals.SetColor(name, value);

    public static Color GetGlobalColor(string name) => Host.Current.Drawing.Globals.GetColor(name);

    /// <summary>What the renderer's own values and the material's come to, ready to travel with the corners.</summary>
    internal Extra FindExtra(ValueBlock? own, ValueBlock shared)
    {
        var extra = new Extra();
        if (IsFilled)
        {
            var top = Find("_StartY", 0) + Math.Clamp(Find("_Fill", 1), 0, 1) * Find("_TotalY", 1);
            extra.FillTop = (ushort)(Math.Clamp(1 - top, 0, 1) * ushort.MaxValue);
        }
        if (Look == Look.Water)
        {
            extra.Level = Find("_WaterHeight", 0);
            extra.Tint = Batch.ToBytes(FindVector("_WaterColor", default));
        }
        if (Look == Look.Outline)
        {
            extra.Level = Find("_SpriteOutlineWidth", 0.06f);
            extra.Tint = Batch.ToBytes(FindVector("_SpriteOutlineColor", Vector4.One));
        }
        return extra;

        float Find(string name, float otherwise) => FindVector(name, new(otherwise)).X;

        Vector4 FindVector(string name, Vector4 otherwise) =>
            own != null && own.TryGet(name, out var value) || shared.TryGet(name, out value) ? value : otherwise;
    }

    public override string ToString() => Name;
}

/// <summary>The programs on the graphics card; several shaders may share one.</summary>
enum Look : byte { Plain, Fill, Water, Gray, Outline }
