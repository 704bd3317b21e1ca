using System.Globalization;

namespace Brambletown.Game;

/// <summary>A tab below the creator's grid, which leads to one page of a long list.</summary>
/// <param name="btn">Named by the number of its page, from 1.</param>
/// <param name="selectedParent">Where the selected look hangs, so that it lies over the neighbours.</param>
public sealed class CharacterCustomViewPageBtn(Node btn, Node selectedParent)
{
    public readonly int index = int.Parse(btn.Name, CultureInfo.InvariantCulture) - 1;

    readonly Node selectedTrans = btn.Find("Selected")!, unselectedTrans = btn.Find("Unselected")!;
    readonly Image selectedIcon = btn.Find("Selected/Icon")!.GetComponent<Image>()!, unselectedIcon = btn.Find("Unselected/Icon")!.GetComponent<Image>()!;

    /// <summary>Whether the list has this page.</summary>
    public void IsUsed(bool val) => btn.Active = val;

    public void IsSelected(bool val)
    {
        (selectedTrans.Active, unselectedTrans.Active) = (val, !val);
        selectedTrans.SetParent(val ? selectedParent : btn);
    }

    /// <summary>The icons move aside a little, depending on which tab is selected.</summary>
    public void UpdateUnselectedIconY(int selectedIndex) => unselectedIcon.Node.SetLocalY(
        index == 0 ? selectedIndex < 2 ? 12 : 0
        : selectedIndex - index == 1 ? -6 : -12);

    public void InitIcon(int menu1Index, int menu2Index, SpriteAssets spriteAssets)
    {
        var sprite = spriteAssets.GetSprite($"Page{menu1Index}_{menu2Index}_{index + 1}");
        selectedIcon.Show(sprite);
        unselectedIcon.Show(sprite);
    }
}
