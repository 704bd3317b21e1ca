namespace Brambletown.Game;

/// <summary>A tab of the chosen group, as its button in the box.</summary>
public sealed class MenuBBtn
{
    readonly SpriteRenderer selectedSprite, iconSprite;

    public MenuBBtn(Node btn)
    {
        this.btn = btn;
        selectedSprite = btn.Find("Selected")!.GetComponent<SpriteRenderer>()!;
        iconSprite = btn.Find("Icon")!.GetComponent<SpriteRenderer>()!;
    }

    public Node btn { get; }

    public void SetSelectedColor(Color color) => selectedSprite.Color = color;

    /// <summary>Without a picture there is no such tab.</summary>
    public void SetIconSprite(Sprite? sprite)
    {
        iconSprite.Sprite = sprite;
        btn.Active = sprite != null;
    }

    public void IsSelected(bool val) => selectedSprite.Node.Active = val;
}
