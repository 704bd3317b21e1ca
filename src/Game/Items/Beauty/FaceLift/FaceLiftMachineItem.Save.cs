using System.Globalization;
using System.Text.Json.Nodes;
using static Brambletown.Game.AttributeName;

namespace Brambletown.Game;

// The face is saved as a person's is. What else can be seen is one text: the tab, its pages and its colour, and the shades of all palettes.
public partial class FaceLiftMachineItem
{
    /// <summary>By <see cref="TabType"/>.</summary>
    internal static readonly string[] idKeys = [BROW_ID, EYE_ID, NOSE_ID, MOUTH_ID, FEATURE_ID];
    static readonly string[] colorKeys = [BROW_COLOR, EYE_COLOR, NOSE_COLOR, MOUTH_COLOR, FEATURE_COLOR, BODY_COLOR];

    public override void PackData(JsonObject json)
    {
        base.PackData(json);
        for (var i = 0; i < idKeys.Length; i++) PackArchiveData(json, idKeys[i], partIds[i]);
        for (var i = 0; i < colorKeys.Length; i++) PackArchiveData(json, colorKeys[i], partColors[i]);
        PackArchiveData(json, TATTOO_ID, tattooId);
        PackArchiveData(json, STRING_PARAM, PackArchiveData());
    }

    string PackArchiveData() =>
        $"{(int)tabType}|{curHeadPageIndex}|{curColorPageIndex}|{selectColorIndex}|" + string.Join('|', Palettes.Select(PackColorConfigPercent));

    static string PackColorConfigPercent(GradientColorData[] palette) =>
        string.Join(',', palette.Select(color => color.percent.ToString("F2", CultureInfo.InvariantCulture)));

    /// <summary>The shades are those of the whole game, so the console that was built last decides.</summary>
    void UnpackArchiveData(string text)
    {
        var view = new Parameters(this, "the saved view", text, '|');
        for (var i = 0; i < Palettes.Length; i++) UnpackColorConfigPercent(Palettes[i], view.Piece(i + 4));
        ShowTab((TabType)CheckedIndex(view.Int(0, or: 0), Palettes.Length));
        SetHeadPageIndex(view.Int(1, or: 0));
        SetColorPageIndex(view.Int(2, or: 0));
        SetSelectColor(view.Int(3, or: 0));
    }

    static void UnpackColorConfigPercent(GradientColorData[] palette, Parameters shades)
    {
        for (var i = 0; i < Math.Min(palette.Length, shades.Count); i++) palette[i].percent = Math.Clamp(shades.Number(i), 0, 1);
    }
}
