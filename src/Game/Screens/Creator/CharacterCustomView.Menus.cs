using static Brambletown.Game.CharacterCustomView.CustomType;

namespace Brambletown.Game;

// Seven buttons choose what is changed. At the first level they are the skin and six categories; in a category they are the way
// back and up to six entries.
public sealed partial class CharacterCustomView
{
    /// <summary>What an entry of the menus changes.</summary>
    public enum CustomType
    {
        Null, BodyColor, Brow, Eye, Nose, Mouth, Feature, Tattoo, Hair, Tops, Pants, Shoes, ChildClothing,
        HeadItem, FaceItem, MouthItem, LeftEarItem, RightEarItem, BodyItem, LeftHandItem, RightHandItem,
    }

    /// <summary>The categories, as values of <see cref="lv1MenuIndex"/>.</summary>
    const int FirstLevel = 0, FaceMenu = 1, HairMenu = 2, ClothesMenu = 3, HeadItemMenu = 4, FaceItemMenu = 5, BodyItemMenu = 6;

    static readonly Dictionary<int, CustomType>
        lv2MenuTypes2 = Entries(Brow, Eye, Nose, Mouth, Feature, Tattoo),
        lv2MenuTypes4 = Entries(Tops, Tops, Pants, Pants, Shoes, Shoes),
        lv2MenuChildTypes4 = Entries(ChildClothing, ChildClothing),
        lv2MenuTypes6 = Entries(FaceItem, FaceItem, MouthItem, MouthItem, LeftEarItem, RightEarItem),
        lv2MenuTypes7 = Entries(BodyItem, BodyItem, BodyItem, BodyItem, LeftHandItem, RightHandItem),
        lv2ChildMenuTypes7 = Entries(BodyItem, BodyItem, BodyItem, LeftHandItem, RightHandItem);

    readonly List<CharacterCustomViewBtnObjectA> menuBtns = [];

    /// <summary>The icons of menus and pages.</summary>
    SpriteAssets spriteAssets = null!;

    Node btnRandom = null!, btnReset = null!;

    /// <summary>The category, and the entry in it. Both are 0 at the first level.</summary>
    int lv1MenuIndex, lv2MenuIndex;

    bool IsChild => selectCharacter is { type: CharacterItem.Type.Child };

    /// <summary>Shows a category at one of its entries, or with 0 and 0 the first level and the skin.</summary>
    public void InitCCPanel(int lv1Index, int lv2Index)
    {
        (lv1MenuIndex, lv2MenuIndex) = (lv1Index, lv2Index);
        btnRandom.Active = btnReset.Active = lv1Index == FirstLevel;
        for (var i = 0; i < menuBtns.Count; i++)
        {
            menuBtns[i].SetColor(lv1Index == FirstLevel ? i : lv1Index);
            menuBtns[i].SetIcon(spriteAssets.GetSprite(GetIconName(i)));
            menuBtns[i].IsSelected(i == lv2Index);
        }
        SetCustomType(lv1Index switch
        {
            FaceMenu => lv2MenuTypes2[lv2Index],
            HairMenu => CustomType.Hair,
            ClothesMenu => (IsChild ? lv2MenuChildTypes4 : lv2MenuTypes4)[lv2Index],
            HeadItemMenu => HeadItem,
            FaceItemMenu => lv2MenuTypes6[lv2Index],
            BodyItemMenu => (IsChild ? lv2ChildMenuTypes7 : lv2MenuTypes7)[lv2Index],
            _ => BodyColor,
        });
    }

    void FindMenus()
    {
        spriteAssets = ccPanel.GetComponent<SpriteAssets>()!;
        (btnRandom, btnReset) = (Part("CharacterCustomPanel/BtnRandom"), Part("CharacterCustomPanel/BtnReset"));
        btnRandom.MakeButton(OnBtnRandomClick);
        btnReset.MakeButton(OnBtnResetClick);
        foreach (var btn in Part("CharacterCustomPanel/Menu").Children)
        {
            var index = menuBtns.Count;
            menuBtns.Add(new(btn));
            btn.On(PointerKind.Click, () => OnMenuBtnClick(index));
        }
    }

    /// <summary>Which icons the drawing has decides how many entries a category shows.</summary>
    string GetIconName(int index) =>
        lv1MenuIndex == FirstLevel ? $"Btn{index + 1}"
        : index == 0 ? "BtnBack2"
        : IsChild && lv1MenuIndex is ClothesMenu or BodyItemMenu ? $"Btn{lv1MenuIndex + 1}_c{index}"
        : $"Btn{lv1MenuIndex + 1}_{index}";

    void OnMenuBtnClick(int index)
    {
        if (lv1MenuIndex != FirstLevel) InitCCPanel(index == 0 ? FirstLevel : lv1MenuIndex, index);
        else if (index != 0) InitCCPanel(index, 1);
        AudioManager.Instance.PlaySound(AudioConst.BTN_1);
    }
}
