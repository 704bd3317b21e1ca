namespace Brambletown.Game;

// The cupboard beside the menus: a list of what can be chosen, and below it a drawer for colours or pages.
public sealed partial class CharacterCustomView
{
    /// <summary>What it is laid out for: A the skin, B parts of the face, C hair, D clothes, E accessories.</summary>
    public enum ItemPanelType { Null, A, B, C, D, E }

    const string ItemPanelPath = "CharacterCustomPanel/ItemPanel/";

    Node panelContent = null!, panelContentIcons = null!, panelColorBar1 = null!, panelColorBar2 = null!, panelColorBar2Content = null!, pageBar = null!;
    ScrollView panelScollRect = null!, panelColorBar2ScrollRect = null!;

    /// <summary>The entry for which it was last filled.</summary>
    int lastInitlv2MenuIndex = -1;

    /// <summary>What is being changed.</summary>
    public CustomType customType { get; private set; }

    public ItemPanelType itemPanelType { get; private set; }

    void FindItemPanel()
    {
        const string panel = ItemPanelPath + "Panel/";
        pageBar = Part(ItemPanelPath + "PageBar");
        (panelColorBar1, panelColorBar2) = (Part(panel + "ColorBar1"), Part(panel + "ColorBar2"));
        panelScollRect = Part(panel + "ItemList").GetComponent<ScrollView>()!;
        panelColorBar2ScrollRect = Part(panel + "ColorBar2/ScrollView").GetComponent<ScrollView>()!;
        (panelContent, panelColorBar2Content) = (panelScollRect.Content!.Node, panelColorBar2ScrollRect.Content!.Node);
        panelContentIcons = Part(panel + "ItemList/Viewport/Content/Icons");
        BeginAt(panelScollRect, new(0.5f, 1));
        BeginAt(panelColorBar2ScrollRect, new(0, 0.5f));

        // Window and content both reach from their nodes downward, or to the right: a list that isn't scrolled lies at 0,0.
        static void BeginAt(ScrollView list, Vector2 pivot) =>
            list.Content!.Pivot = list.Content.Node.Parent!.GetComponent<WidgetBox>()!.Pivot = pivot;
    }

    /// <summary>The entry that is shown already isn't built again. The skin is: another person may have been picked.</summary>
    void SetCustomType(CustomType type)
    {
        if (customType != CustomType.BodyColor && type == customType && lastInitlv2MenuIndex == lv2MenuIndex) return;
        (customType, lastInitlv2MenuIndex) = (type, lv2MenuIndex);
        SetItemPanelType(type switch
        {
            CustomType.BodyColor => ItemPanelType.A,
            <= CustomType.Tattoo => ItemPanelType.B,
            CustomType.Hair => ItemPanelType.C,
            <= CustomType.ChildClothing => ItemPanelType.D,
            _ => ItemPanelType.E,
        });
    }

    /// <summary>Empties the cupboard and fills it anew.</summary>
    void SetItemPanelType(ItemPanelType type)
    {
        itemPanelType = type;
        panelColorBar1.Active = panelColorBar2.Active = pageBar.Active = false;
        SetColorBtnsVisible(false);
        if (type == ItemPanelType.A) InitPanelA();
        else if (selectCharacter == null) ResetBtns();
        else if (type == ItemPanelType.E) InitPanelE();
        else InitNumberedPanel(needColorBar: customColors.ContainsKey(customType));
    }

    /// <summary>The skin: swatches in the list, and the slider below it.</summary>
    void InitPanelA()
    {
        ResetBtns();
        panelColorBar1.Active = true;
        InitColorSlider(panelColorBar1, 0, 0);
        ResetScrollRect(panelScollRect, panelContent, 0, 0);
        InitColorBtns(panelContentIcons, SortType.Grid, panelScollRect);
    }

    /// <summary>The layouts B, C and D, which differ only in their lists: parts of the face, hair and clothes.</summary>
    void InitNumberedPanel(bool needColorBar)
    {
        var list = CurIdConfig!;
        InitPanelOthers(KeepDrawn(customType, list.GetIntIds()), needColorBar, null, list.perPageNum, 0);
    }

    /// <summary>Accessories, as far as they have a row.</summary>
    void InitPanelE()
    {
        if (CurIdConfig is not { } list || itemPanelType != ItemPanelType.E) return;
        InitPanelOthers(null, needColorBar: false, [.. list.GetStringIds().Where(id => id == "" || model.GetItemData(id) != null)], list.perPageNum, 0);
    }

    /// <summary>The catalogues name more than has been drawn. "None" always stays.</summary>
    int[] KeepDrawn(CustomType type, IEnumerable<int> ids) =>
    [
        .. ids.Where(id => id == 0
            || (IsHeadPart(type) ? CharacterCustomViewBtnObjectCHead.HasRow(selectCharacter!, type, id) : model.GetItemData(GetGarmentId(type, id)) != null)),
    ];
}
