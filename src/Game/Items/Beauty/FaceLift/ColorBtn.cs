namespace Brambletown.Game;

/// <summary>A swatch on a <see cref="FaceLiftMachineItem"/>. It shows the shade that was last chosen of its colour.</summary>
public sealed class ColorBtn(Node trans)
{
    readonly SpriteRenderer? sprite = trans.GetComponent<SpriteRenderer>();
    readonly Node? mask = trans.Find("Mask"), selected = trans.Find("Selected");

    public GradientColorData? config { get; private set; }

    /// <summary>Offers a colour of the palette; none hides the swatch.</summary>
    public void SetConfig(GradientColorData? color)
    {
        config = color;
        trans.Active = color != null;
        ResetColor();
    }

    /// <summary>To be called when the shade has changed.</summary>
    public void ResetColor()
    {
        if (config != null) sprite.SetSpriteColor(config.CalculateColor());
    }

    public void IsSelected(bool val)
    {
        mask.SetObjectActive(!val);
        selected.SetObjectActive(val);
    }
}
