namespace Brambletown.Game;

// The first page: a band of people in two rows. A tap selects somebody, and a second one picks them.
public sealed partial class CharacterCustomView
{
    /// <summary>So many stand on a band; arrows lead to the others.</summary>
    const int MAX_CHARACTER_NUM = 40;

    /// <summary>From column to column, and where the first one stands: beside an arrow it needs more room.</summary>
    const float characterGap = 300, FirstX = 200, FirstXWithArrows = 240;

    const float UpperRowY = -360, LowerRowY = -740, LowerRowZ = -0.5f;

    /// <summary>Where people stand in their buttons.</summary>
    const float FeetY = -150;

    readonly List<CharacterCustomViewBtnObjectD> characterBtns = [];
    Node scPanel = null!, scPanelContent = null!, btnLeft = null!, btnRight = null!, characterBtnDemo = null!, selectedEfc = null!;
    ScrollView scPanelScrollRect = null!;
    CharacterCustomViewBtnObjectD? selectCharacterBtn;
    int curPageIndex;

    /// <summary>Of <see cref="selectCharacter"/> in <see cref="characters"/>.</summary>
    int selectCharacterIndex = -1;

    /// <summary>Who was picked last; none before the first pick.</summary>
    public CharacterItem? selectCharacter { get; private set; }

    int PageCount => (characters.Count + waitingPeople.Count + MAX_CHARACTER_NUM - 1) / MAX_CHARACTER_NUM;

    void FindPickPage()
    {
        const string viewport = "SelectCharacterPanel/Viewport/";
        scPanel = Part("SelectCharacterPanel");
        scPanelScrollRect = scPanel.GetComponent<ScrollView>()!;
        scPanelContent = Part(viewport + "Content");
        scPanelScrollRect.Content!.Pivot = new(0, 1);
        characterBtnDemo = Part(viewport + "Content/BtnCharacter");
        selectedEfc = Part(viewport + "Content/SelectedEfc");
        (btnLeft, btnRight) = (Part(viewport + "BtnLeft"), Part(viewport + "BtnRight"));
        btnLeft.MakeButton(() => TurnPage(-1));
        btnRight.MakeButton(() => TurnPage(1));
    }

    /// <summary>Lays out the band <see cref="curPageIndex"/> and selects its first person.</summary>
    void InitSCPanel()
    {
        // At first only those in view: the others come while the loading screen goes.
        MakePeople(count: characters.Count == 0 ? PeopleInView : (curPageIndex + 1) * MAX_CHARACTER_NUM);
        // Somebody couldn't be made, and the last band was theirs alone.
        curPageIndex = Math.Clamp(curPageIndex, 0, Math.Max(PageCount - 1, 0));
        var hasArrows = btnLeft.Active = btnRight.Active = PageCount > 1;
        foreach (var character in characters) character.SetVisible(false);
        foreach (var btn in characterBtns)
        {
            btn.ResetSelectedState();
            btn.SetVisible(false);
        }
        selectCharacterBtn = null;
        selectedEfc.Active = false;

        var first = curPageIndex * MAX_CHARACTER_NUM;
        for (var i = first; i < characters.Count; i++) ShowOnBand(i);
        var band = scPanelScrollRect.Content!;
        band.Size = new(BandX(Math.Min(MAX_CHARACTER_NUM, characters.Count + waitingPeople.Count - first) + 1), 0);
        scPanelScrollRect.Stop();
        band.AnchoredPosition = band.AnchoredPosition with { X = 0 };
        if (characters.Count > first) SetSelectCharacterBtn(characterBtns[0], needAnim: false);
    }

    /// <summary>Where a column stands, by a place of the band.</summary>
    float BandX(int place) => (btnLeft.Active ? FirstXWithArrows : FirstX) + characterGap * (place / 2);

    /// <summary>Gives that one of <see cref="characters"/> a place, if they belong to the band that is shown.</summary>
    void ShowOnBand(int index)
    {
        var place = index - curPageIndex * MAX_CHARACTER_NUM;
        if (place is < 0 or >= MAX_CHARACTER_NUM) return;
        var (btn, isUpper) = (GetBtnCharacter(place), place % 2 == 0);
        btn.CharacterIndex = index;
        btn.btn.SetLocalXY(BandX(place), isUpper ? UpperRowY : LowerRowY);
        btn.characterZ = isUpper ? 0 : LowerRowZ;
        btn.SetVisible(true);
        btn.SetCharacter(characters[index], CharacterCustomViewBtnObjectD.NORMAL_ANIM_VAL, FeetY);
    }

    /// <summary>The pooled button at that place of the band. Places are filled in order, so at most one is missing.</summary>
    CharacterCustomViewBtnObjectD GetBtnCharacter(int index)
    {
        if (index < characterBtns.Count) return characterBtns[index];
        var btn = new CharacterCustomViewBtnObjectD(characterBtnDemo.Copy(scPanelContent));
        btn.Bind(scPanelScrollRect, () => OnCharacterBtnTap(btn));
        characterBtns.Add(btn);
        return btn;
    }

    /// <summary>The button of that one of <see cref="characters"/>; none if they aren't on this band.</summary>
    CharacterCustomViewBtnObjectD? GetCharacterBtn(int index) => characterBtns.Find(btn => btn.CharacterIndex == index);

    void OnCharacterBtnTap(CharacterCustomViewBtnObjectD btn)
    {
        if (IsChangingPanel) return;
        if (btn != selectCharacterBtn)
        {
            SetSelectCharacterBtn(btn, needAnim: true);
            return;
        }
        selectCharacterIndex = btn.CharacterIndex;
        selectCharacter = characters[selectCharacterIndex];
        UpdateSelectCharacterColor();
        ClearSelectColorBBtns();
        ChangePanel(PanelType.CustomCharacter);
    }

    void SetSelectCharacterBtn(CharacterCustomViewBtnObjectD btn, bool needAnim)
    {
        selectCharacterBtn?.IsSelected(false, null, needAnim);
        selectCharacterBtn = btn;
        btn.IsSelected(true, selectedEfc, needAnim);
    }

    /// <summary>The bands form a ring.</summary>
    void TurnPage(int by)
    {
        if (IsChangingPanel) return;
        curPageIndex = (curPageIndex + by + PageCount) % PageCount;
        InitSCPanel();
    }
}
