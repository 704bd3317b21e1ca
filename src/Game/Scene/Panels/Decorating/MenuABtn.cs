namespace Brambletown.Game;

/// <summary>A group of decorations, as its button in the box. The chosen one is larger, and in its own colour.</summary>
public sealed class MenuABtn
{
    const float SelectedScale = 1.15f, OtherScale = 0.8f;

    static readonly Color defaultColor = Color.FromBytes(198, 247, 240);

    readonly SpriteRenderer bgSprite;

    public MenuABtn(Node btn)
    {
        this.btn = btn;
        bgSprite = btn.Find("BG2")!.GetComponent<SpriteRenderer>()!;
        selectedColor = bgSprite.Color;
    }

    public Node btn { get; }

    /// <summary>As it is drawn. The tabs and the list take it over.</summary>
    public Color selectedColor { get; }

    /// <summary>With which the names of its tabs begin.</summary>
    public string Letter => btn.Name[3..];

    public void IsSelected(bool val)
    {
        bgSprite.Color = val ? selectedColor : defaultColor;
        btn.SetLocalScaleXY(val ? SelectedScale : OtherScale);
    }
}
