namespace Brambletown.Game;

// The list slides in and out, and the groups come out one after the other from behind the button that closes the box.
public sealed partial class HouseDIYBox
{
    enum FoldAnimType { Null, Unfold, Fold, FoldToClose, UnfoldToClose }

    /// <summary>Where the row of groups is: away, as far as its background grows, and open.</summary>
    const float MENU_CLOSE_X = 2.337f, MENU_MID_X = -4.025f, MENU_OPEN_X = -5.343f;

    /// <summary>Where its background is in it, and how wide.</summary>
    const float MENU_BG_CLOSE_X = -3.16f, MENU_BG_OPEN_X = 0, MENU_BG_CLOSE_SCALE = 1, MENU_BG_OPEN_SCALE = 7, MENU_BG_HEIGHT = 1.09f;

    /// <summary>From group to group.</summary>
    const float MenuGap = 1.05f;

    /// <summary>Where the list is: away, with only the button that unfolds it in view, and open.</summary>
    const float ITEM_PANEL_CLOSE_X = 3.2f, ITEM_PANEL_FOLD_X = 2, ITEM_PANEL_OPEN_X = -3.76f;

    /// <summary>So often a second it could fold.</summary>
    const float FoldSpeed = 4;

    /// <summary>Made way for something that was dragged, it comes back after so many seconds.</summary>
    const float UnfoldDelay = 0.85f;

    readonly SpriteRenderer btnFoldArrow, menuBG;
    readonly BoxCollider menuBGColl;
    readonly Node itemPanel;

    bool isFold;

    /// <summary>The player has folded it: it stays so.</summary>
    bool realFoldState;

    /// <summary>Something was dragged over it while it slid: it makes room for that afterwards.</summary>
    bool isInTheWay;

    float waitUnfoldTimer, foldAnimTimer;
    FoldAnimType foldAnimType;

    /// <inheritdoc cref="btnOpen"/>
    public Node btnFold { get; }

    /// <summary>Makes room for what is being dragged.</summary>
    public void Fold()
    {
        isInTheWay = !CanPlayAnim();
        if (!isFold) SetFoldState(true);
    }

    public void UnFold()
    {
        if (isFold) SetFoldState(false);
    }

    /// <summary>The player folds it, or unfolds it.</summary>
    public void ChangeFoldState()
    {
        SetFoldState(!isFold);
        realFoldState = isFold;
    }

    void SetFoldState(bool val)
    {
        if (!isOpen || !CanPlayAnim()) return;
        isFold = val;
        btnFoldArrow.FlipX = !val;
        waitUnfoldTimer = 0;
        PlayFoldAnim(val ? FoldAnimType.Fold : FoldAnimType.Unfold);
    }

    void PlayFoldAnim(FoldAnimType type)
    {
        (foldAnimType, foldAnimTimer) = (type, 0);
        ShowFoldAnim();
    }

    void LateUpdateFoldAnim()
    {
        if (foldAnimType == FoldAnimType.Null) return;
        MathUtil.Lerp(ref foldAnimTimer, 1, FoldSpeed);
        if (foldAnimTimer < 1) ShowFoldAnim();
        else EndFoldAnim();
    }

    void EndFoldAnim()
    {
        foldAnimTimer = 1;
        ShowFoldAnim();
        foldAnimType = FoldAnimType.Null;
        if (!isOpen) OnClosed();
    }

    void ShowFoldAnim()
    {
        var t = foldAnimType == FoldAnimType.Unfold ? foldAnimTimer : 1 - foldAnimTimer;
        switch (foldAnimType)
        {
            case FoldAnimType.Unfold or FoldAnimType.Fold:
                UpdateFoldProgress(t, ITEM_PANEL_FOLD_X, ITEM_PANEL_OPEN_X, updateMenu: true);
                break;
            case FoldAnimType.FoldToClose:
                UpdateFoldProgress(t, ITEM_PANEL_CLOSE_X, ITEM_PANEL_FOLD_X, updateMenu: false);
                break;
            case FoldAnimType.UnfoldToClose:
                UpdateFoldProgress(t, ITEM_PANEL_CLOSE_X, ITEM_PANEL_OPEN_X, updateMenu: true);
                break;
        }
    }

    void UpdateFoldProgress(float t, float closeX, float openX, bool updateMenu)
    {
        itemPanel.SetLocalX(float.Lerp(closeX, openX, t));
        if (!updateMenu) return;
        var x = float.Lerp(MENU_CLOSE_X, MENU_OPEN_X, t);
        menuA.SetLocalX(x);
        for (var i = 0; i < menuABtns.Length; i++) menuABtns[i].btn.Active = x <= (menuABtns.Length - 1 - i) * MenuGap + MENU_MID_X;
        var grown = Math.Clamp((MENU_CLOSE_X - x) / (MENU_CLOSE_X - MENU_MID_X), 0, 1);
        menuBG.Node.SetLocalX(float.Lerp(MENU_BG_CLOSE_X, MENU_BG_OPEN_X, grown));
        menuBG.DrawnSize = menuBGColl.Size = new(float.Lerp(MENU_BG_CLOSE_SCALE, MENU_BG_OPEN_SCALE, grown), MENU_BG_HEIGHT);
    }

    void WaitToUnfold(bool hadDragItem)
    {
        if (isInTheWay && CanPlayAnim())
        {
            isInTheWay = false;
            if (hadDragItem) Fold();
        }
        if (!isFold || realFoldState) return;
        waitUnfoldTimer = hadDragItem ? 0 : waitUnfoldTimer + Clock.FrameTime;
        if (waitUnfoldTimer >= UnfoldDelay) UnFold();
    }
}
