namespace Brambletown.Game;

/// <summary>A swatch of the character creator. It offers a ramp of colours, and shows the shade that was last chosen on it.</summary>
public sealed class CharacterCustomViewBtnObjectB(Node btn) : ListButton(btn)
{
    readonly Node bg1 = btn.Find("BG1")!, selected = btn.Find("Selected")!;
    readonly Image bg2 = btn.Find("BG2")!.GetComponent<Image>()!;

    public GradientColorData color { get; private set; } = new(Color.White);

    public void SetColorData(GradientColorData entry)
    {
        color = entry;
        bg2.Color = entry.CalculateColor();
    }

    /// <summary>The shade is kept in the palette, so it is there again when the button next offers this ramp.</summary>
    public void SetColorPercent(float val)
    {
        color.percent = val;
        bg2.Color = color.CalculateColor();
    }

    public Color GetColor() => bg2.Color;

    /// <summary>In the grid a swatch lies on a card.</summary>
    public void SetBG1Visible(bool val) => bg1.Active = val;

    public void IsSelected(bool val) => selected.Active = val;
}
