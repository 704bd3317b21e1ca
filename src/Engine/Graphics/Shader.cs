namespace Brambletown.Engine;

/// <summary>A way of drawing, known by its name.</summary>
public sealed class Shader
{
    static readonly Dictionary<string, Shader> all = new Shader[]
    {
        new("Sprites/Default", Look.Plain),
        new("Sprites/Lit", Look.Plain) { IsLit = true },
        new("Sprites/FillLit", Look.Fill) { IsLit = true },
        new("Sprites/WaterUnlit", Look.Water),
        new("Sprites/WaterLit", Look.Water) { IsLit = true },
        new("Sprites/WaterFillLit", Look.WaterFill) { IsLit = true },
        new("Sprites/Gray", Look.Gray),
        new("Sprites/Outline", Look.Outline),
        new("Sprites/Blur", Look.Blurred),
        new("Sprites/Shutter", Look.Plain) { HasStrips = true },
        new("Sprites/CircleFill", Look.Plain) { IsLit = true, IsPie = true },
        new("Sprites/SpineUnlit", Look.Plain),
        new("Sprites/MaskUnlit", Look.Masked),
        new("Custom/DisplayerMask", Look.Masked) { MaskName = "_Mask" },
        new("Custom/Wallpaper", Look.Paper) { IsLit = true },
        new("Custom/TextureReview", Look.Plain),
    }.ToDictionary(shader => shader.Name);

    /// <summary>The global colour that lit shaders are multiplied with; its alpha doesn't count.</summary>
    public const string SceneLight = "_SceneLightColor";

    Shader(string name, Look look) => (Name, Look) = (name, look);

    public static Shader Unlit { get; } = all["Sprites/Default"];

    public string Name { get; }

    internal Look Look { get; }

    /// <summary>Takes on the colour of the scene's light.</summary>
    internal bool IsLit { get; private init; }

    /// <summary>A sprite that vanishes in upright strips: "_ColumnCount" of them, each by "_Fill" of its width, from the left.</summary>
    internal bool HasStrips { get; private init; }

    /// <summary>
    /// A sprite of which only a piece is seen, like a pie: "_Angle" degrees of it, clockwise from the top, around "_CenterX" and
    /// "_CenterY" of its texture.
    /// </summary>
    internal bool IsPie { get; private init; }

    /// <summary>The texture that a <see cref="Look.Masked"/> one cuts its picture to.</summary>
    internal string MaskName { get; private init; } = "_MaskTex";

    public static Shader? Find(string name) => all.GetValueOrDefault(name);

    /// <summary>A value that all shaders see, such as <see cref="SceneLight"/>.</summary>
    public static void SetGlobalColor(string name, Color value) => Host.Current.Drawing.Globals.SetColor(name, value);

    public static Color GetGlobalColor(string name) => Host.Current.Drawing.Globals.GetColor(name);

    public override string ToString() => Name;
}

/// <summary>The programs on the graphics card; several shaders may share one.</summary>
enum Look : byte { Plain, Fill, Water, WaterFill, Gray, Outline, Masked, Blurred, Paper, SpreadingPaper }
