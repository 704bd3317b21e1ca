namespace Brambletown.Game;

/// <summary>One of the seven menu buttons of the character creator: an icon on the colour of its category, in a frame.</summary>
public sealed class CharacterCustomViewBtnObjectA(Node btn)
{
    static readonly Color selectedColor = Color.FromBytes(0, 255, 0);

    /// <summary>By category: skin, face, hair, clothes, and what is worn on the head, the face and the body.</summary>
    static readonly Color[] colors =
    [
        Color.FromBytes(255, 232, 170), Color.FromBytes(249, 178, 187), Color.FromBytes(210, 249, 248), Color.FromBytes(231, 220, 249),
        Color.FromBytes(226, 242, 131), Color.FromBytes(247, 212, 218), Color.FromBytes(193, 214, 244),
    ];

    readonly Image bg1 = btn.Find("BG1")!.GetComponent<Image>()!;
    readonly Image bg2 = btn.Find("BG2")!.GetComponent<Image>()!;
    readonly Image icon = btn.Find("Icon")!.GetComponent<Image>()!;

    public void SetColor(int type) => bg2.Color = colors[type];

    /// <summary>An entry without an icon doesn't exist: its button is hidden.</summary>
    public void SetIcon(Sprite? sprite)
    {
        icon.Show(sprite);
        btn.Active = sprite != null;
    }

    public void IsSelected(bool val) => bg1.Color = val ? selectedColor : Color.White;
}
