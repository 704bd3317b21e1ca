namespace Brambletown.Engine;

/// <summary>The programs for the graphics card: one text for desktop GL and for GLES.</summary>
static class ShaderText
{
    public const int Place = 0, InTexture = 1, Color = 2, Tint = 3, Level = 4, FillTop = 5, Slot = 6;

    public const string Vertex = """
        layout(location = 0) in vec2 place;
        layout(location = 1) in vec2 inTexture;
        layout(location = 2) in vec4 color;
        layout(location = 3) in vec4 tint;
        layout(location = 4) in float level;
        layout(location = 5) in float fillTop;
        layout(location = 6) in uint slot;

        uniform mat3x2 view;
        uniform vec2 layers;

        out vec2 world;
        out vec2 texturePoint;
        out vec4 light;
        flat out vec4 dye;
        flat out float surface;
        flat out float top;
        out float choice;

        void main()
        {
            world = place;
            texturePoint = inTexture;
            light = color;
            dye = tint;
            surface = level;
            top = fillTop;
            choice = float(slot);
            // Each shape lies nearer than the one before, and what covers others a little nearer than itself.
            float number = layers.y > 0.0 ? level + layers.y : float(gl_VertexID / 4) + layers.y;
            gl_Position = vec4(view * vec3(place, 1.0), 1.0 - (number + 1.0) * layers.x, 1.0);
        }
        """;

    const string FragmentInputs = """
        in vec2 world;
        in vec2 texturePoint;
        in vec4 light;
        flat in vec4 dye;
        flat in float surface;
        flat in float top;
        in float choice;

        uniform sampler2D pictures[COUNT];
        uniform float time;

        out vec4 pixel;

        """;

    /// <summary>Only what lies below the level; its surface catches a little light.</summary>
    const string Fill = """
        vec4 fill(vec4 color)
        {
            float depth = (texturePoint.y - top) / max(fwidth(texturePoint.y), 0.000001);
            float shine = 0.35 * (1.0 - smoothstep(1.0, 4.0, depth));
            color.rgb = mix(color.rgb, vec3(color.a), shine);
            return color * clamp(depth + 0.5, 0.0, 1.0);
        }

        """;

    /// <summary>Takes on the water's colour with the depth; waves lap at it, with a thin rim of foam.</summary>
    const string Water = """
        vec4 sink(vec4 color)
        {
            float wave = 0.018 * sin(world.x * 5.0 + time * 1.7) + 0.012 * sin(world.x * 11.0 - time * 2.3);
            float depth = surface + wave - world.y;
            float under = smoothstep(0.0, 0.015, depth);
            float foam = under * (1.0 - smoothstep(0.02, 0.05, depth));
            float dyed = under * dye.a * (0.45 + 0.3 * clamp(depth * 0.6, 0.0, 1.0));
            color.rgb = mix(color.rgb, dye.rgb * color.a, dyed);
            color.rgb = mix(color.rgb, vec3(color.a), 0.55 * foam);
            return color;
        }

        """;

    /// <summary>The middle of all that lies so many texels around, from few looks: the farther apart they are, the smaller the picture.</summary>
    const string Blur = """
        void main()
        {
            const int looks = 12;
            vec2 reach = surface / vec2(textureSize(pictures[0], 0));
            float smaller = max(log2(max(surface, 1.0)) - 1.0, -0.5);
            vec4 sum = texture(pictures[0], texturePoint, smaller);
            for (int i = 1; i <= looks; i++)
            {
                // As the seeds lie in a sunflower: evenly, and in no pattern.
                float angle = float(i) * 2.39996;
                sum += texture(pictures[0], texturePoint + reach * sqrt(float(i) / float(looks)) * vec2(cos(angle), sin(angle)), smaller);
            }
            pixel = sum / float(looks + 1) * light;
        }
        """;

    /// <summary>Repeats a pattern, and tints its two sides. The values are those of <see cref="Batch.Paper"/>.</summary>
    const string Paper = """
        uniform vec4 paper[5];

        #define PATTERN(n) texture(pictures[n], texturePoint * paper[n].xy + paper[n].zw, -0.5)

        vec4 shade(vec4 color)
        {
            vec3 tint = texturePoint.x < paper[3].w ? paper[3].rgb : texturePoint.x > paper[4].w ? paper[4].rgb : vec3(1.0);
            return color * vec4(tint, 1.0) * light;
        }

        """;

    /// <summary>The second pattern within a disc, whose rim is still wet.</summary>
    const string Spread = """
        void main()
        {
            float inside = (paper[2].z - distance(world, paper[2].xy)) / paper[2].w;
            vec4 fresh = mix(vec4(1.0), PATTERN(1), clamp(inside * 4.0 - 3.0, 0.4, 1.0));
            pixel = shade(mix(PATTERN(0), fresh, clamp(inside * 4.0, 0.0, 1.0)));
        }
        """;

    /// <summary>For what takes on no colour. Mesa's driver without a graphics card has a fast way for this, and for nothing beyond it.</summary>
    public static readonly string Copy = FragmentInputs.Replace("COUNT", "1") + "void main() { pixel = texture(pictures[0], texturePoint); }";

    /// <summary>
    /// For what is turned: without a choice of the texture and of its size, a driver without a graphics card takes a third less time.
    /// The half level changes nothing, but keeps Mesa from a fast way that leaves out rows at the edges.
    /// </summary>
    public static readonly string Turned = FragmentInputs.Replace("COUNT", "1") + "void main() { pixel = texture(pictures[0], texturePoint, -0.5) * light; }";

    /// <param name="isSoftware">
    /// A software driver works out every branch for every pixel, so that choosing among sixteen pictures costs sixteen
    /// looks at them. But it draws one triangle at a time, and may take the right one out of the list directly;
    /// graphics cards draw several at once and must not.
    /// </param>
    public static string Fragment(Look look, bool isSoftware) =>
        FragmentInputs.Replace("COUNT", $"{Batch.MostTextures}")
        + $"vec4 texel() {{ int picture = int(choice + 0.5); {(isSoftware ? Sample("picture") : Choose(0, Batch.MostTextures))} }}\n"
        + look switch
        {
            Look.Plain => "void main() { pixel = texel() * light; }",
            Look.Fill => Fill + "void main() { pixel = fill(texel() * light); }",
            Look.Water => Water + "void main() { pixel = sink(texel() * light); }",
            Look.WaterFill => Fill + Water + "void main() { pixel = sink(fill(texel() * light)); }",
            Look.Gray => """
                void main()
                {
                    vec4 color = texel() * light;
                    pixel = vec4(vec3(dot(color.rgb, vec3(0.3, 0.59, 0.11))), color.a);
                }
                """,
            Look.Outline => "void main() { pixel = light * texel().a; }",
            Look.Masked => "void main() { pixel = texture(pictures[0], texturePoint, -0.5) * texture(pictures[1], texturePoint).a * light; }",
            Look.Blurred => Blur,
            Look.Paper => Paper + "void main() { pixel = shade(PATTERN(0)); }",
            Look.SpreadingPaper => Paper + Spread,
            _ => throw new ArgumentOutOfRangeException(nameof(look)),
        };

    static string Choose(int from, int count) => count == 1
        ? Sample($"{from}")
        : $"if (picture < {from + count / 2}) {{ {Choose(from, count / 2)} }} else {{ {Choose(from + count / 2, count / 2)} }}";

    // Half a level sharper than usual: at the common window size a drawing is shown at 0.7 of its own, and would
    // already be taken from the half-size picture.
    static string Sample(string index) => $"return texture(pictures[{index}], texturePoint, -0.5);";
}
