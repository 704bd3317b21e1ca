namespace Brambletown.Game;

// The groups, such as the sleeping room, and the tabs of the chosen one, such as beds and wardrobes.
public sealed partial class HouseDIYBox
{
    /// <summary>Behind this tab is no list, but the choice of packs for the house.</summary>
    const int PacksGroup = 6, PacksTab = 4;

    /// <summary>The tabs of the group "F", in the order of their buttons.</summary>
    static readonly int[] tabFNames = [1, 3, 5, 4, 2];

    readonly SpriteRenderer bg1Sprite, bg2Sprite;

    /// <summary>The pictures of the tabs.</summary>
    readonly SpriteAssets spriteAssets;

    readonly MenuABtn[] menuABtns;
    readonly MenuBBtn[] menuBBtns;

    /// <summary>The chosen group and tab.</summary>
    int menuAIndex = -1, menuBIndex = -1;

    /// <inheritdoc cref="btnOpen"/>
    public Node menuA { get; }

    /// <inheritdoc cref="btnOpen"/>
    public Node menuB { get; }

    /// <summary>One of the groups was pressed: it opens with its first tab.</summary>
    public void TouchMenuABtn(Node node)
    {
        var index = Array.FindIndex(menuABtns, btn => btn.btn == node);
        if (index >= 0 && index != menuAIndex) Choose(index, 0);
    }

    /// <summary>One of the tabs was pressed.</summary>
    public void TouchMenuBBtn(Node node)
    {
        var index = Array.FindIndex(menuBBtns, btn => btn.btn == node);
        if (index >= 0 && index != menuBIndex) Choose(menuAIndex, index);
    }

    /// <summary>Before the first group or tab comes the last one, and after the last one the first.</summary>
    public void UpdateMenu(int aIndex, int bIndex)
    {
        if (aIndex == PacksGroup && bIndex == PacksTab)
        {
            GlobalEventSystem.Fire(new(GameEvent.OC_SELECT_DIY_VIEW, new object[] { true, Scene.Instance.GetMapId() }));
            return;
        }
        if (aIndex == menuAIndex && bIndex == menuBIndex) return;
        (menuAIndex, menuBIndex) = (Wrap(aIndex, menuABtns.Length), Wrap(bIndex, menuBBtns.Length));
        foreach (var btn in menuABtns) btn.IsSelected(btn == menuABtns[menuAIndex]);
        var (letter, color) = (menuABtns[menuAIndex].Letter, menuABtns[menuAIndex].selectedColor);
        for (var i = 0; i < menuBBtns.Length; i++)
        {
            menuBBtns[i].SetSelectedColor(color);
            menuBBtns[i].SetIconSprite(spriteAssets.GetSprite("BtnHouseDIY" + GetTabName(letter, i)));
            menuBBtns[i].IsSelected(i == menuBIndex);
        }
        bg1Sprite.Color = bg2Sprite.Color = color;
        InitItemList(GetTabName(letter, menuBIndex));
    }

    public static string GetTabName(string letter, int index) => $"{letter}{(letter == "F" ? tabFNames[index] : index + 1)}";

    void Choose(int aIndex, int bIndex)
    {
        UpdateMenu(aIndex, bIndex);
        AudioManager.Instance.PlaySound(AudioConst.BTN_1);
    }

    static int Wrap(int index, int count) => index >= count ? 0 : index < 0 ? count - 1 : index;
}
