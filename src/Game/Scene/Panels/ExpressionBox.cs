namespace Brambletown.Game;

/// <summary>
/// The strip of moods and poses at the upper right of every place. A tap gives one to whoever was touched last, or to whoever
/// is touched next; pulled off the strip, it goes to everybody whom it touches.
/// </summary>
public sealed partial class ExpressionBox
{
    /// <summary>Open and closed: where the background and the dots are, how wide it is, and where the strip is.</summary>
    const float OPEN_X = -7.29f, CLOSE_X = -2.31f, OPEN_SCALE = 11, CLOSE_SCALE = 1, EXPRESSION_OPEN_X = -2.11f, EXPRESSION_CLOSE_X = 5;

    /// <summary>To the edge of the screen.</summary>
    const float Gap = 0.05f;

    /// <summary>So often a second it could open, and fade.</summary>
    const float OpenSpeed = 5, FadeSpeed = 8;

    readonly Node expressionBox, btnOpen, btnClose, expressionTrans, page;
    readonly SpriteRenderer bg, btnOpenSprite;
    readonly Collider btnColl;

    /// <summary>All of it, to be faded together.</summary>
    readonly List<SpriteRenderer> sprites;

    /// <summary>Half the width that can be seen.</summary>
    public float screenHalfWidth;

    bool isPlayOCAnim, isFading;
    float ocAnimTimer;
    float curAlpha = 1, targetAlpha = 1;

    /// <param name="expressionBox">A copy of the template.</param>
    public ExpressionBox(Node expressionBox)
    {
        this.expressionBox = expressionBox;
        expressionBox.Name = "ExpressionBox";
        expressionBox.LocalPosition = new(0, 0, ZAxisConst.EXPRESSION_BOX_Z);
        expressionBox.AddComponent<ScreenOnly>();
        btnOpen = expressionBox.Find("Btn/Open")!;
        btnOpenSprite = btnOpen.Find("Icon")!.GetComponent<SpriteRenderer>()!;
        btnClose = expressionBox.Find("Btn/Close")!;
        btnColl = expressionBox.Find("Btn")!.GetComponent<Collider>()!;
        bg = expressionBox.Find("BG")!.GetComponent<SpriteRenderer>()!;
        page = expressionBox.Find("Page")!;
        expressionTrans = expressionBox.Find("Expression")!;
        spriteAssets = expressionTrans.GetComponent<SpriteAssets>()!;
        btnsTrans = expressionTrans.Find("Btns")!;
        btns = [.. btnsTrans.GetChildren().Append(expressionTrans.Find("BtnExchange")!).Select(node => new ExpressionBtn(node))];
        btnExpressions = [.. btns.Where(btn => IsPicture(btn.btn.Name)).Reverse()];
        pageIcons = [.. page.GetChildren().Select(dot => dot.GetComponent<SpriteRenderer>()!)];
        sprites = expressionBox.GetComponentsInTree<SpriteRenderer>();
        ShowStrip(false);
        InitPage();
    }

    public bool isOpen { get; private set; }

    public static ResourceLoader NewLoader() => new("prefabs/map/expressionbox", "expressionbox.prefab");

    public void LatedUpdate()
    {
        if (isPlayOCAnim) OpenOrClose();
        if (isFading) Fade();
        foreach (var btn in btns) btn.Update();
    }

    /// <summary>Keeps it at the right edge of the view.</summary>
    public void SetPositionX(float cameraX) => expressionBox.SetLocalX(screenHalfWidth + cameraX - Gap);

    /// <summary>Not while it is opening or closing.</summary>
    public bool CanChangeOC() => !isPlayOCAnim;

    /// <summary>Opens it, or closes it.</summary>
    public void ChangeOC()
    {
        if (isPlayOCAnim) return;
        isOpen = !isOpen;
        isPlayOCAnim = true;
        ocAnimTimer = 0;
        btnClose.Active = isOpen;
        btnOpen.Active = !isOpen;
        SetExpressionCollEnabled(false);
        UpdateOCProgress(isOpen ? 0 : 1);
        ShowStrip(true);
    }

    /// <summary>At once, where <see cref="SetAlpha"/> fades.</summary>
    public void SetVisible(bool val) => expressionBox.Active = val;

    /// <summary>Fades all of it. What can't be seen well can't be pressed.</summary>
    public void SetAlpha(float val)
    {
        if (val == targetAlpha) return;
        targetAlpha = val;
        isFading = true;
        btnColl.Enabled = false;
        SetExpressionCollEnabled(false);
    }

    public void Clear() => expressionBox.Destroy();

    void SetExpressionCollEnabled(bool val)
    {
        foreach (var btn in btns) btn.SetColliderEnabled(val);
    }

    void ShowStrip(bool val) => bg.Node.Active = page.Active = expressionTrans.Active = val;

    void OpenOrClose()
    {
        MathUtil.Lerp(ref ocAnimTimer, 1, OpenSpeed);
        UpdateOCProgress(isOpen ? ocAnimTimer : 1 - ocAnimTimer);
        if (ocAnimTimer < 1) return;
        isPlayOCAnim = false;
        if (!isOpen) ShowStrip(false);
        // A drawer may have been opened meanwhile.
        else SetExpressionCollEnabled(targetAlpha == 1);
    }

    /// <param name="t">From 0, closed, to 1.</param>
    void UpdateOCProgress(float t)
    {
        var x = float.Lerp(EXPRESSION_CLOSE_X, EXPRESSION_OPEN_X, t);
        expressionTrans.SetLocalX(x);
        // One after the other comes out from behind the button.
        for (var i = 0; i < btns.Length; i++) btns[i].SetVisible(x <= i + 1 + EXPRESSION_OPEN_X && !btns[i].IsEmpty);
        bg.DrawnSize = new(float.Lerp(CLOSE_SCALE, OPEN_SCALE, t), 1);
        bg.Node.SetLocalX(float.Lerp(CLOSE_X, OPEN_X, t));
        page.SetLocalX(float.Lerp(CLOSE_X, OPEN_X, t));
    }

    void Fade()
    {
        MathUtil.Lerp(ref curAlpha, targetAlpha, FadeSpeed);
        foreach (var sprite in sprites) sprite.Color = Color.White.WithAlpha(curAlpha);
        isFading = curAlpha != targetAlpha;
        if (isFading) return;
        var isShown = curAlpha > 0;
        btnColl.Enabled = isShown;
        if (!isPlayOCAnim) SetExpressionCollEnabled(isShown);
    }
}
