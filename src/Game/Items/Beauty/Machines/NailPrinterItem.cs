namespace Brambletown.Game;

/// <summary>
/// A nail printer with a seat of its own. A tap opens and shuts it. Open, its "Printer" shows a nail of whoever sits there; a stamp
/// that is held over it, one of the tools that act on what they touch, prints that nail anew.
/// </summary>
[ScriptType(ItemScriptTypeConst.NAIL_PRINTER), Saves(AttributeName.STATE), Needs("Model/Spine", "Model/Open", "Model/Close", "Model/Printer/Nail")]
public class NailPrinterItem : BaseItem, ICollAction
{
    const string Design = "s144_nailprinter_1_";
    const float PrintTime = 3;
    const int UsualDesign = 2;

    QvAnimation qvAnimation = null!;
    Node printerTrans = null!;
    SpriteRenderer nailSP = null!;
    SpriteAssets? assets;
    Countdown move;
    Tween? tween;
    CharacterItem? characterItem;

    /// <summary>The design that is shown; 0 for none.</summary>
    public int nailIndex { get; private set; }

    public bool isOpen
    {
        get => archiveData.state == 1;
        private set => archiveData.state = value ? 1 : 0;
    }

    public bool isPlaying => move.IsRunning;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        (qvAnimation, printerTrans, nailSP) = (new(Child("Spine")), Child("Printer"), Child<SpriteRenderer>("Printer/Nail"));
        assets = model?.GetComponent<SpriteAssets>();
        if (isOpen) qvAnimation.GotoLastFrame();
        else qvAnimation.GotoFirstFrame();
        TakeShape();
        ShowPrinter(isOpen);
    }

    /// <summary>Whoever was saved on the seat may have come there before the seat came here.</summary>
    public override void ResetState()
    {
        base.ResetState();
        TakeCustomer();
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        if (isPlaying) return;
        isOpen = !isOpen;
        TakeShape();
        if (isOpen) qvAnimation.Play();
        else qvAnimation.PlayReversed();
        ShowPrinter(false);
        move.Start(qvAnimation.TotalAnimationTime());
    }

    public override void LateTick()
    {
        base.LateTick();
        if (move.Ends()) ShowPrinter(isOpen);
    }

    public bool CanColl() => isOpen && !isPlaying;

    /// <summary>The stamp names its design as the parameter "id". The same one again changes nothing.</summary>
    public void OnCollAction(BaseItem tool)
    {
        if (!isOpen || characterItem == null) return;
        var design = tool.GetParamsValue("id") is { } id ? JsonUtil.ParseInt(id) : UsualDesign;
        if (design == nailIndex) return;
        nailIndex = design;
        if (FindDesign() == null) return;
        characterItem.SetFingernailId((byte)design);
        ShowNail();
        nailSP.SetSpriteAlpha(0);
        tween = Tween.Alpha(nailSP, to: 1, PrintTime);
        Sound(AudioConst.BLINK);
        Effect(EffectConst.BLINK_1, nailSP.Node.Position, seconds: 3, up: 0.4f);
    }

    public override void OnChildAttachItem(BaseItem child, BaseItem item, AttachType attachType)
    {
        TakeCustomer();
        base.OnChildAttachItem(child, item, attachType);
    }

    public override void OnChildReleaseAttachItem(BaseItem child, BaseItem item)
    {
        TakeCustomer();
        base.OnChildReleaseAttachItem(child, item);
    }

    void TakeCustomer()
    {
        var sitter = FindSeated();
        if (sitter == characterItem) return;
        characterItem = sitter;
        nailIndex = sitter?.GetFingernailId() ?? 0;
        ShowNail();
    }

    void TakeShape() => FeelLike(Child(isOpen ? "Open" : "Close"));

    void ShowPrinter(bool isShown)
    {
        printerTrans.Active = isShown;
        ShowNail();
    }

    void ShowNail()
    {
        tween?.Stop();
        nailSP.Sprite = FindDesign();
        nailSP.SetSpriteAlpha(1);
        nailSP.Node.Active = nailIndex > 0;
    }

    Sprite? FindDesign() => assets?.GetSprite($"{Design}{nailIndex}");
}
