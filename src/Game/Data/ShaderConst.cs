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
    /// <summary>A picture that is cut to the shape of another one.</summary>
    public const string MASK_UNLIT = "Sprites/MaskUnlit";
    public const string PARAM_MASK_TEX = "_MaskTex";
    public const string OUTLINE = "Sprites/Outline";
    public const string PARAM_OUTLINE_COLOR = "_SpriteOutlineColor";
    /// <summary>Out of focus: 0 is sharp, and 0.01 so blurred that one has to guess.</summary>
    public const string BLUR = "Sprites/Blur";
    public const string PARAM_OFFSET = "_Offset";
    /// <summary>Vanishes in upright strips, by <see cref="PARAM_FILL"/> of each.</summary>
    public const string SHUTTER = "Sprites/Shutter";
    public const string PARAM_COLUMN_COUNT = "_ColumnCount";
    /// <summary>A piece of a picture, as of a pie: so many degrees from the top, clockwise around a point of the texture.</summary>
    public const string CIRCLE_FILL = "Sprites/CircleFill";
    public const string PARAM_CENTER_X = "_CenterX", PARAM_CENTER_Y = "_CenterY", PARAM_ANGLE = "_Angle";
    public const string SPINE_UNLIT = "Sprites/SpineUnlit";
    public const string TEXTURE_REVIEW = "Custom/TextureReview";
    /// <summary>The same for a sprite that shows what a camera sees.</summary>
    public const string DISPLAYER_MASK = "Custom/DisplayerMask";
    public const string PARAM_MASK = "_Mask";

    /// <summary>A repeated pattern, and within a disc a second one, the scan. The disc is given in pixels of the screen.</summary>
    public const string WALLPAPER = "Custom/Wallpaper";
    public const string PARAM_REPEAT_X = "_RepeatX", PARAM_REPEAT_Y = "_RepeatY", PARAM_BOTTOM_TO_TOP_MAIN = "_IsBottom2TopMain";
    public const string PARAM_REPEAT_SEC_X = "_RepeatSecX", PARAM_REPEAT_SEC_Y = "_RepeatSecY", PARAM_BOTTOM_TO_TOP_SEC = "_IsBottom2TopSec";
    public const string PARAM_SCAN_TEX = "_ScanTex", PARAM_SCAN_CENTER = "_ScanCenter", PARAM_SCAN_RANGE = "_ScanRange";

    /// <summary>Where the tinted sides of wallpaper end, from 0 (left) to 1.</summary>
    public const string PARAM_SHADOW_LEFT = "_ShadowLeft", PARAM_SHADOW_RIGHT = "_ShadowRight";
    public const string PARAM_SHADOW_LEFT_COLOR = "_ShadowLeftColor", PARAM_SHADOW_RIGHT_COLOR = "_ShadowRightColor";
}
