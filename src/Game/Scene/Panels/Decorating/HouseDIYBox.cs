namespace Brambletown.Game;

/// <summary>
/// The box from which a house is furnished, at the right edge of the view. Its button opens a row of groups, the tabs of the
/// chosen group, and below them what can be put up. While something is dragged, a bin looks in at the left edge.
/// </summary>
public sealed partial class HouseDIYBox : ScrolledPanel
{
    /// <summary>So often a second the button could fade.</summary>
    const float FadeSpeed = 8;

    readonly Node houseDIYBox;
    readonly SpriteRenderer btnOpenSprite;
    readonly Collider btnOpenColl;

    /// <summary>Half the width that can be seen.</summary>
    float screenHalfWidth;

    float curAlpha = 1, targetAlpha = 1;

    /// <summary>The menus are set up when it is opened for the first time.</summary>
    bool isInited;

    /// <param name="houseDIYBox">A copy of the template.</param>
    public HouseDIYBox(Node houseDIYBox)
    {
        this.houseDIYBox = houseDIYBox;
        houseDIYBox.Name = "HouseDIY";
        houseDIYBox.LocalPosition = new(0, 0, ZAxisConst.HOUSE_DIY_BOX_Z);
        houseDIYBox.AddComponent<ScreenOnly>();
        (btnOpen, btnClose) = (houseDIYBox.Find("BtnOpen")!, houseDIYBox.Find("BtnClose")!);
        btnOpenSprite = btnOpen.GetComponent<SpriteRenderer>()!;
        btnOpenColl = btnOpen.GetComponent<Collider>()!;
        btnOpenMask = btnOpen.Find("Mask")!;
        (rope, btnDIYFlip) = (houseDIYBox.Find("Rope")!, houseDIYBox.Find("BtnDIYFlip")!);
        leftBorder = houseDIYBox.Find("LeftBorder")!;
        btnDIYDelete = leftBorder.Find("BtnDIYDelete")!;
        spriteAssets = houseDIYBox.Find("Icons")!.GetComponent<SpriteAssets>()!;

        menuA = houseDIYBox.Find("MenuA")!;
        menuBG = menuA.Find("StopClickArea")!.GetComponent<SpriteRenderer>()!;
        menuBGColl = menuBG.Node.GetComponent<BoxCollider>()!;
        menuABtns = [.. menuA.GetChildren().Where(btn => btn != menuBG.Node).Select(btn => new MenuABtn(btn))];

        itemPanel = houseDIYBox.Find("ItemPanel")!;
        bg1Sprite = itemPanel.Find("BG1")!.GetComponent<SpriteRenderer>()!;
        bg2Sprite = itemPanel.Find("BG2")!.GetComponent<SpriteRenderer>()!;
        btnFold = itemPanel.Find("BtnFold")!;
        btnFoldArrow = btnFold.Find("Arrow")!.GetComponent<SpriteRenderer>()!;
        menuB = itemPanel.Find("MenuB")!;
        menuBBtns = [.. menuB.GetChildren().Select(btn => new MenuBBtn(btn))];
        var window = itemPanel.Find("ItemList")!;
        window.AddComponent<SpriteMask>().Sprite = window.GetComponent<SpriteRenderer>()!.Sprite;
        content = window.Find("Content")!;

        foreach (var node in (Node[])[btnClose, menuA, itemPanel, leftBorder, btnOpenMask, rope, btnDIYFlip]) node.Active = false;
        ResetBtnDelete();
    }

    /// <summary>Its buttons, by which the scene knows what was pressed. Those of the menus are the children of theirs.</summary>
    public Node btnOpen { get; }

    /// <inheritdoc cref="btnOpen"/>
    public Node btnClose { get; }

    /// <summary>What decorations show while the house is being furnished: each makes copies of its own.</summary>
    public Node rope { get; }

    /// <inheritdoc cref="rope"/>
    public Node btnDIYFlip { get; }

    /// <summary>The house is being furnished.</summary>
    public bool isOpen { get; private set; }

    public static ResourceLoader NewLoader() => new("prefabs/map/housediybox", "housediybox.prefab");

    /// <param name="hadDragItem">Something is being dragged in the house.</param>
    public void LatedUpdate(bool hadDragItem)
    {
        LateUpdateFoldAnim();
        WaitToUnfold(hadDragItem);
        Scroll();
        if (curAlpha != targetAlpha) Fade();
        if (isDIYMaskVisible) Pulse();
        if (isOpen) LateUpdateBtnDIYDelete();
    }

    public void SetScreenWidth(float halfWidth)
    {
        screenHalfWidth = halfWidth;
        leftBorder.SetLocalX(-2 * halfWidth);
    }

    /// <summary>Keeps it at the right edge of the view, and the bin at the left one.</summary>
    public void SetPositionX(float cameraX) => houseDIYBox.SetLocalX(screenHalfWidth + cameraX);

    /// <summary>Fades the button that opens it. What can't be seen well can't be pressed.</summary>
    public void SetAlpha(float val)
    {
        if (val == targetAlpha) return;
        targetAlpha = val;
        btnOpenColl.Enabled = val == curAlpha && val > 0;
    }

    /// <summary>Not while it opens, closes or folds.</summary>
    public bool CanPlayAnim() => foldAnimType == FoldAnimType.Null;

    /// <summary>Opens it, or closes it.</summary>
    /// <param name="isForce">At once, whatever it is doing.</param>
    public void ChangeOC(bool isForce)
    {
        if (!isForce && !CanPlayAnim()) return;
        isOpen = !isOpen;
        if (isOpen) Open();
        else Close();
        if (isForce) EndFoldAnim();
    }

    public void Clear() => houseDIYBox.Destroy();

    void Open()
    {
        btnOpen.Active = btnOpenColl.Enabled = false;
        curAlpha = targetAlpha = 0;
        btnClose.Active = menuA.Active = itemPanel.Active = leftBorder.Active = true;
        foldAnimType = FoldAnimType.Null;
        realFoldState = false;
        SetFoldState(false);
        if (isInited) return;
        isInited = true;
        UpdateMenu(0, 0);
    }

    void Close()
    {
        PlayFoldAnim(isFold ? FoldAnimType.FoldToClose : FoldAnimType.UnfoldToClose);
        btnFoldArrow.FlipX = false;
        leftBorder.Active = false;
        ResetBtnDelete();
    }

    /// <summary>It is out of sight, and everything else that belongs to the edge comes back.</summary>
    void OnClosed()
    {
        btnClose.Active = menuA.Active = itemPanel.Active = false;
        btnOpen.Active = true;
        Scene.Instance.SetAllBtnVisible(true);
        SetAlpha(1);
    }

    void Fade()
    {
        MathUtil.Lerp(ref curAlpha, targetAlpha, FadeSpeed);
        btnOpenSprite.Color = Color.White.WithAlpha(curAlpha);
        if (curAlpha == targetAlpha) btnOpenColl.Enabled = curAlpha > 0;
    }
}
