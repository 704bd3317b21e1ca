using System.Diagnostics.CodeAnalysis;

namespace Brambletown.Game;

// Values of a shader that only one renderer has: how full a cup is, how its drink is coloured.
public static partial class GameUtil
{
    /// <summary>One for all, so that nothing is made anew each frame. It holds good until the next call.</summary>
    static readonly ValueBlock matProps = new();

    [return: NotNullIfNotNull(nameof(renderer))]
    public static ValueBlock? GetMaterialPropertyBlock(Renderer? renderer)
    {
        renderer?.GetValues(matProps);
        return renderer == null ? null : matProps;
    }

    public static void SetMaterialPropertyBlock(Renderer? renderer, ValueBlock block) => renderer?.SetValues(block);

    /// <summary>Tells the fill shader where the sprite lies in its texture. Call it again when the sprite changes.</summary>
    public static void InitFill(SpriteRenderer? renderer)
    {
        if (renderer?.Sprite is not { } sprite) return;
        SetRendererFloat(renderer, ShaderConst.PARAM_START_Y, sprite.Rect.Y / sprite.Texture.Height);
        SetRendererFloat(renderer, ShaderConst.PARAM_TOTAL_Y, sprite.Rect.Height / sprite.Texture.Height);
    }

    /// <summary>Shows a sprite with the fill shader up to that share of its height.</summary>
    public static void SetFill(SpriteRenderer? renderer, float level) => SetRendererFloat(renderer, ShaderConst.PARAM_FILL, level);

    static void SetRendererFloat(Renderer? renderer, string name, float value)
    {
        if (GetMaterialPropertyBlock(renderer) is not { } values) return;
        values.SetFloat(name, value);
        renderer!.SetValues(values);
    }

    public static void SetRendererMaterialColor(Renderer? renderer, string name, Color color)
    {
        if (GetMaterialPropertyBlock(renderer) is not { } values) return;
        values.SetColor(name, color);
        renderer!.SetValues(values);
    }

    public static void SetRendererMaterialFloat(Renderer? renderer, string name, float val)
    {
        if (GetMaterialPropertyBlock(renderer) is not { } values) return;
        values.SetFloat(name, val);
        renderer!.SetValues(values);
    }
}
