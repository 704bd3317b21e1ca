namespace Brambletown.Game;

// The cupboard beside the menus: a list of what can be chosen, and below it a drawer for colours or pages.
public sealed partial class CharacterCustomView
{
    /// <summary>What it is laid out for: A the skin, B parts of the face, C hair, D clothes, E accessories.</summary>
    public enum ItemPanelType { Null, A, B, C, D, E }

    Node panelContent = null!, panelColorBar1 = null!, panelColorBar2 = null!, panelColorBar2Content = null!, pageBar = null!;
    ScrollView panelScollRect = null!, panelColorBar2ScrollRect = null!;

    /// <summary>The entry for which it was last filled.</summary>
    int lastInitlv2MenuIndex = -1;

    /// <summary>What is being changed.</summary>
    public CustomType customType { get; private set; }

    public ItemPanelType itemPanelType { get; private set; }

    void FindItemPanel()
    {
        const string panel = "CharacterCustomPanel/ItemPanel/Panel/";
        pageBar = Part("CharacterCustomPanel/ItemPanel/PageBar");
        (panelColorBar1, panelColorBar2) = (Part(panel + "ColorBar1"), Part(panel + "ColorBar2"));
        panelScollRect = Part(panel + "ItemList").GetComponent<ScrollView>()!;
        panelColorBar2ScrollRect = Part(panel + "ColorBar2/ScrollView").GetComponent<ScrollView>()!;
        (panelContent, panelColorBar2Content) = (panelScollRect.Content!.Node, panelColorBar2ScrollRect.Content!.Node);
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

    /// <summary>Shows the bars that belong to the layout, with both lists at their beginning.</summary>
    void SetItemPanelType(ItemPanelType type)
    {
        itemPanelType = type;
        panelColorBar1.Active = type == ItemPanelType.A;
        panelColorBar2.Active = type is ItemPanelType.B or ItemPanelType.C && customType != CustomType.Tattoo;
        pageBar.Active = false;
        ResetScrollRect(panelScollRect, panelContent, 0, 0);
        ResetScrollRect(panelColorBar2ScrollRect, panelColorBar2Content, 0, 0);
    }
}
