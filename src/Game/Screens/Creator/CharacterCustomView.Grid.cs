/*
 * Lays out the options for what is being changed as rows of pooled buttons, with page tabs for a
 * long list and a colour bar where one is wanted. InitPanelOthers is the way in: it stores the
 * request in panelOthersData, asks for the models, and only when nothing is waited for fills the
 * buttons, sizes the list and scrolls it to its start. A tap on a tab runs the stored request
 * again with another page. A tap on an option changes the person and then moves the mark. Buttons
 * are reused from list to list, so code that searches the pool has to check IsUsed.
 */
using System.Globalization;

namespace Brambletown.Game;

// The grid of options, three to a row, and the tabs that lead to the pages of a long list.
public sealed partial class CharacterCustomView
{
    /// <summary>
    /// AddItemBtn centres the columns for exactly three, so another number here needs another
    /// formula there.
    /// </summary>
    const int Columns = 3;

    /// <summary>From button to button, and where the first row lies.</summary>
    const float CellSize = 220, FirstRowY = -140;

    /// <summary>How much longer the list is than its rows, without and with a bar of colours.</summary>
    const float ListMargin = 40, ListMarginWithColors = 240;

    /// <summary>
    /// Keeps the last request, so that a tab can ask for another page of the same list.
    /// </summary>
    readonly CharacterCustomViewPanelOthersData panelOthersData = new();

    /// <summary>The pool, in the order of the grid. It only grows.</summary>
    readonly List<CharacterCustomViewBtnObjectC> itemBtns = [];

    readonly List<CharacterCustomViewPageBtn> pageBtns = [];
    CharacterCustomViewPageBtn? selectPageBtn;
    Node itemBtnDemo = null!, itemIconDemo = null!;

    /// <summary>Shows a page of a list of what <see cref="customType"/> names: either of numbers, or of accessories.</summary>
    public void InitPanelOthers(int[]? configs, bool needColorBar, string[]? strConfigs, int perPageNum, int curPageIndex)
    {
        // A shorter list fills only the first buttons of the pool, so the later ones have to be
        // cleared of the list before.
        ResetBtns();
        var data = panelOthersData;
        data.SetData(configs, needColorBar, strConfigs, perPageNum);
        foreach (var id in strConfigs ?? []) AddModelLoader(id);
        // A return here leaves the grid emptied but the request already stored.
        if (WaitsForModels(LoadType.B)) return;

        // A page outside the list falls back to the first.
        var page = curPageIndex >= 0 && curPageIndex < data.pageNum ? curPageIndex : 0;
        InitPageBar(page);
        var count = strConfigs != null ? InitItemBtns(data.GetPage(strConfigs, page)) : InitHeadAndClothingBtns(data.GetPage(configs ?? [], page));
        // Rounds up to whole rows: 7 buttons give (7 + 2) / 3 = 3 rows, and a height of 700, or
        // 900 with the colour bar.
        var (rows, content) = ((count + Columns - 1) / Columns, panelScollRect.Content!);
        content.Size = content.Size with { Y = rows * CellSize + (needColorBar ? ListMarginWithColors : ListMargin) };
        // Has to come before the check below, which reads how far the list is scrolled.
        ResetScrollRect(panelScollRect, panelContent, 0, 0);
        CheckItemBtnsInitState();

        panelColorBar2.Active = needColorBar;
        if (!needColorBar) return;
        ResetScrollRect(panelColorBar2ScrollRect, panelColorBar2Content, 0, 0);
        InitColorSlider(panelColorBar2, 0, -50);
        InitColorBtns(panelColorBar2Content, SortType.Bar, panelColorBar2ScrollRect);
    }

    void FindGrid()
    {
        (itemBtnDemo, itemIconDemo) = (Part(ItemPanelPath + "ItemBtnDemo"), Part(ItemPanelPath + "ItemIconDemo"));
        panelScollRect.Changed += _ => CheckItemBtnsInitState();
        foreach (var node in Part(ItemPanelPath + "PageBar/Btns").Children)
        {
            var tab = new CharacterCustomViewPageBtn(node, Part(ItemPanelPath + "PageBar/Selected"));
            pageBtns.Add(tab);
            node.On(PointerKind.Click, () => OnPageBtnClick(tab));
        }
    }

    void InitPageBar(int page)
    {
        var pageNum = panelOthersData.pageNum;
        pageBar.Active = pageNum > 1;
        if (pageNum <= 1) return;
        // This only logs. The pages beyond the last tab then have no tab that leads to them.
        if (pageNum > pageBtns.Count) Log.Error("错误，页数超过5页，暂不支持 (the list has more pages than there are tabs)");
        foreach (var tab in pageBtns)
        {
            tab.IsUsed(tab.index < pageNum);
            tab.InitIcon(lv1MenuIndex, lv2MenuIndex, spriteAssets);
        }
        SetSelectPageBtn(page);
    }

    void SetSelectPageBtn(int index)
    {
        // Without a tab of that index this is null, and no tab is marked.
        selectPageBtn = pageBtns.Find(tab => tab.index == index);
        foreach (var tab in pageBtns)
        {
            tab.IsSelected(tab == selectPageBtn);
            tab.UpdateUnselectedIconY(index);
        }
    }

    void OnPageBtnClick(CharacterCustomViewPageBtn tab)
    {
        if (tab == selectPageBtn) return;
        var data = panelOthersData;
        // The same list is paged again from its start, and the tap's index chooses the part.
        InitPanelOthers(data.configs, data.needColorBar, data.strConfigs, data.perPageNum, tab.index);
        AudioManager.Instance.PlaySound(AudioConst.BTN_1);
    }

    /// <summary>Answers how many buttons it has filled.</summary>
    int InitHeadAndClothingBtns(int[] ids)
    {
        // With nobody picked no button is filled, and the list shrinks to its margin.
        if (selectCharacter == null) return 0;
        var worn = selectCharacter.GetPartId(customType);
        for (var i = 0; i < ids.Length; i++)
        {
            var button = GetItemBtn(i);
            if (IsHeadPart(customType)) button.InitHead(selectCharacter, customType, ids[i]);
            else button.InitClothing(customType, ids[i]);
            button.btn.Name = IsHeadPart(customType) ? i.ToString(CultureInfo.InvariantCulture) : button.itemId;
            button.IsSelected(ids[i] == worn);
        }
        return ids.Length;
    }

    /// <inheritdoc cref="InitHeadAndClothingBtns"/>
    int InitItemBtns(string[] ids)
    {
        if (selectCharacter == null) return 0;
        var (catalogue, attachType) = accessoryTabs[customType];
        var worn = selectCharacter.FindChildItem(catalogue, attachType)?.itemData.id ?? "";
        for (var i = 0; i < ids.Length; i++)
        {
            var button = GetItemBtn(i);
            button.InitItem(ids[i]);
            button.btn.Name = ids[i];
            button.IsSelected(ids[i] == worn);
        }
        return ids.Length;
    }

    /// <summary>The pooled button of that cell. Cells are filled in order, so at most one is missing.</summary>
    CharacterCustomViewBtnObjectC GetItemBtn(int i) => i < itemBtns.Count ? itemBtns[i] : AddItemBtn();

    CharacterCustomViewBtnObjectC AddItemBtn()
    {
        // The count before adding is the new button's cell: with 4 buttons there, row 1 and column
        // 1 give x = 0 and y = -360.
        var (row, column) = Math.DivRem(itemBtns.Count, Columns);
        var button = new CharacterCustomViewBtnObjectC(itemBtnDemo.Copy(panelContentIcons), itemIconDemo);
        button.SetLocalXY((column - 1) * CellSize, FirstRowY - row * CellSize);
        // Bound once for the button's whole life, so the tap reads the id that the button holds at
        // that moment.
        button.Bind(panelScollRect, () => OnItemBtnTap(button));
        itemBtns.Add(button);
        return button;
    }

    void OnItemBtnTap(CharacterCustomViewBtnObjectC button)
    {
        if (IsHeadPart(customType))
        {
            UpdateSelectCharacterHead(button.Id, customType);
            SetSelectItemBtn(button);
        }
        else ChooseItem(button.itemId);
    }

    /// <summary>Its button is marked only once it is worn.</summary>
    void ChooseItem(string itemId)
    {
        // If the item isn't on the page that is shown, the search gives null and every mark goes
        // out.
        if (UpdateSelectCharacterItem(itemId, customType)) SetSelectItemBtn(itemBtns.Find(button => button.IsUsed && button.itemId == itemId));
    }

    void SetSelectItemBtn(CharacterCustomViewBtnObjectC? btn)
    {
        foreach (var button in itemBtns) button.IsSelected(button == btn);
    }

    void ResetBtns()
    {
        foreach (var button in itemBtns) button.Reset();
    }

    void CheckItemBtnsInitState()
    {
        var contentY = panelContent.LocalPosition.Y;
        foreach (var button in itemBtns)
            if (button.IsUsed) button.CheckInitState(contentY);
    }

    /// <summary>Heads that get their picture later take the colour from the person.</summary>
    void ChangeItemBtnsColor(CustomType type, Color color)
    {
        // Buttons without a head are passed over.
        foreach (var button in itemBtns) button.head?.SetColor(type, color);
    }

    /// <summary>
    /// Rests on the order of CustomType: whatever stands from Brow to Hair counts as part of the
    /// head.
    /// </summary>
    static bool IsHeadPart(CustomType type) => type is >= CustomType.Brow and <= CustomType.Hair;
}
