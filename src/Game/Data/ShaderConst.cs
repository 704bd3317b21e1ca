namespace Brambletown.Game;

/// <summary>Names of shaders and of the values that they take.</summary>
public static class ShaderConst
{
    public const string UNLIT = "Sprites/Default";
    public const string LIT = "Sprites/Lit";
    /// <summary>Filled from below up to a level, such as a cup.</summary>
    public const string FILL_LIT = "Sprites/FillLit";
    public const string PARAM_FILL = "_Fill", PARAM_START_Y = "_StartY", PARAM_TOTAL_Y = "_TotalY";

    // The three above as they look in water.
    public const string WATER_UNLIT = "Sprites/WaterUnlit";
    public const string WATER = "Sprites/WaterLit";
    public const string WATER_FILL = "Sprites/WaterFillLit";
    public const string PARAM_WATER_HEIGHT = "_WaterHeight";
    public const string PARAM_WATER_COLOR = "_WaterColor";

    public const string GREY = "Sprites/Gray";
    public const string MASK_UNLIT = "Sprites/MaskUnlit";
    public const string OUTLINE = "Sprites/Outline";
    public const string SHUTTER = "Sprites/Shutter";
    public const string CIRCLE_FILL = "Sprites/CircleFill";
    public const string SPINE_UNLIT = "Sprites/SpineUnlit";
    public const string TEXTURE_REVIEW = "Custom/TextureReview";
    public const string DISPLAYER_MASK = "Custom/DisplayerMask";
}
