namespace Brambletown.Game;

/// <summary>Names of the effects that many things share.</summary>
public static class EffectConst
{
    public const string WATER_WAVE = "efc_water_wave";
    public const string WATER_FALL = "efc_water_fall";
    public const string BLINK_1 = "efc_blink_1";
    public const string BLINK_5 = "efc_blink_5";
    public const string EXPLODE_1 = "efc_explode_1";
    /// <summary>An item vanishes.</summary>
    public const string EXPLODE_5 = "efc_explode_5";
    /// <summary>A decoration is taken away.</summary>
    public const string EXPLODE_6 = "efc_explode_6";
    public const string ELECTRIC_2 = "efc_electric_2";
    /// <summary>The beginning of a name: the expression follows.</summary>
    public const string EXPRESSION = "efc_expression_";
}
