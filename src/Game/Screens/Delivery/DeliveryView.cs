using System.Globalization;

namespace Brambletown.Game;

/// <summary>
/// The catalogue of a <see cref="DeliveryMachineAItem"/>. It slides in over the place: four pictures lead to four combs of goods,
/// each tap on a good orders one more of it, and the large button sends a drone for them. It also shows the time.
/// </summary>
public sealed partial class DeliveryView(SceneController clr) : BaseView
{
    public enum PanelType { Menu = 1, Order = 2 }

    /// <summary>The lists of goods, by the tabs of the table.</summary>
    public enum OrderType { A1 = 1, A2 = 2, A3 = 3, A4 = 4 }

    /// <summary>Where the button that closes it peeps out, and where it hides.</summary>
    const float BTN_CLOSE_OPEN_X = -310, BTN_CLOSE_CLOSE_X = -210;

    /// <summary>How far it slides, in seconds and in units of the canvas.</summary>
    const float SlideTime = 0.6f, SlideWidth = 600;

    /// <summary>It swings a little beyond its place.</summary>
    const float Overshoot = 0.8f;

    readonly List<DeliveryViewItemBtn> itemBtns = [];
    WidgetBox content = null!, btnClose = null!;
    Node itemBtnDemo = null!, btnConfirm = null!, btnBack = null!, orderPanel = null!, menuPanel = null!, loadingPanel = null!, bg2 = null!;
    ScrollView orderPanelSR = null!;
    SpriteAssets spriteAssets = null!, cellAssets = null!, iconSpriteAssets = null!;
    Label txtTime = null!;
    Tween? tweener1, tweener2;
    float originalContentX;

    /// <summary>Its drawing has come.</summary>
    bool isDrawn;

    /// <summary>Shown or sliding in; and in its place.</summary>
    bool isViewShow, canOperate;

    /// <summary>Slid out, it still has an order to pack.</summary>
    bool waitClose;

    DeliveryMachineAItem? curMachine;
    (int Hour, int Minute) shownTime = (-1, -1);

    /// <summary>While it is shown it goes on serving the machine that it has.</summary>
    public void InitData(DeliveryMachineAItem? machine)
    {
        if (!isViewShow) curMachine = machine;
    }

    public bool CanClose(DeliveryMachineAItem machine) => machine == curMachine;

    public override void Open()
    {
        base.Open();
        if (isDrawn) PlayOCAnim(true);
    }

    public void CloseView()
    {
        // A child may be quicker than the drawing.
        if (isDrawn) PlayOCAnim(false);
        else clr.OCDeliveryView(false);
    }

    public override void LateUpdate(float time)
    {
        if (waitClose && !isPacking) Hide();
        ShowTime();
        if (isPacking) UpdatePacking(time);
    }

    protected override void OnLoaded()
    {
        if (transform!.ChildCount == 0) return;
        content = Part("Content").GetComponent<WidgetBox>()!;
        btnClose = Part("Content/BtnClose").GetComponent<WidgetBox>()!;
        (btnConfirm, btnBack, bg2) = (Part("Content/BtnConfirm"), Part("Content/BtnBack"), Part("Content/BG/BG2"));
        (orderPanel, menuPanel, loadingPanel) = (Part("Content/OrderPanel"), Part("Content/MenuPanel"), Part("Content/LoadingPanel"));
        orderPanelSR = orderPanel.GetComponent<ScrollView>()!;
        itemBtnDemo = Part("Content/OrderPanel/Viewport/Content/Demo");
        spriteAssets = Part("Content/Pictures").GetComponent<SpriteAssets>()!;
        cellAssets = Part("Content/Cells").GetComponent<SpriteAssets>()!;
        iconSpriteAssets = Part("Content/Icons").GetComponent<SpriteAssets>()!;
        txtTime = Part("Content/TxtTime").GetComponent<Label>()!;
        FindLoadingPanel();
        btnConfirm.MakeButton(OnBtnConfirmClick);
        btnClose.Node.MakeButton(() => PlayOCAnim(false));
        btnBack.MakeButton(OnBtnBackClick);
        InitMenu();
        SetPanel(PanelType.Menu);
        originalContentX = content.AnchoredPosition.X;
        content.AnchoredPosition = content.AnchoredPosition with { X = originalContentX + SlideWidth };
        btnClose.AnchoredPosition = btnClose.AnchoredPosition with { X = BTN_CLOSE_CLOSE_X };
        StartLogic();
        isDrawn = true;
        PlayOCAnim(true);
    }

    /// <summary>Slides it in or out. Meanwhile it takes no orders.</summary>
    void PlayOCAnim(bool show)
    {
        if (show == isViewShow) return;
        (isViewShow, canOperate) = (show, false);
        tweener1?.Stop();
        tweener2?.Stop();
        if (show)
        {
            waitClose = false;
            tweener1 = Slide(content, originalContentX, Ease.BackOut(Overshoot), () => canOperate = true);
            Scene.Instance.SetAllBtnVisible(false);
        }
        else tweener1 = Slide(content, originalContentX + SlideWidth, Ease.BackIn(Overshoot), OnSlidOut);
        tweener2 = Slide(btnClose, show ? BTN_CLOSE_OPEN_X : BTN_CLOSE_CLOSE_X, Ease.BackOut(Overshoot));
    }

    static Tween Slide(WidgetBox widget, float to, Ease ease, Action? onComplete = null) =>
        Tween.AnchoredX(widget, to, SlideTime, onComplete, ease, wholeUnits: true);

    void OnSlidOut()
    {
        if (isPacking) waitClose = true;
        else Hide();
        Scene.Instance.SetAllBtnVisible(true);
    }

    void Hide()
    {
        waitClose = false;
        clr.OCDeliveryView(false, isDestroy: false);
    }

    void SetPanel(PanelType type, OrderType orderType = OrderType.A1)
    {
        var isOrder = type == PanelType.Order;
        btnConfirm.Active = btnBack.Active = orderPanel.Active = bg2.Active = isOrder;
        menuPanel.Active = !isOrder;
        if (isOrder) InitItemList(orderType);
    }

    void InitMenu()
    {
        var demo = menuPanel.Find("Demo")!;
        foreach (var type in Enum.GetValues<OrderType>())
        {
            var button = demo.Copy(under: menuPanel);
            (button.Name, button.Active) = (type.ToString(), true);
            button.GetComponent<Image>()!.Show(spriteAssets.GetSprite("Menu" + type));
            PutInComb(button, (int)type - 1, columns: 2, width: 182, height: 212);
            button.MakeButton(() => SetPanel(PanelType.Order, type), pressedScale: 1.1f);
        }
    }

    /// <summary>Shows the goods of that list, none of them ordered yet.</summary>
    void InitItemList(OrderType orderType)
    {
        const int columns = 3;
        const float width = 134, height = 155;
        var goods = SceneModel.Instance.GetDeliveryData((int)orderType) ?? [];
        while (itemBtns.Count < goods.Count)
        {
            var button = new DeliveryViewItemBtn(itemBtnDemo.Copy(under: itemBtnDemo.Parent!), HasRoom, CheckConfirmBtnState);
            PutInComb(button.trans, itemBtns.Count, columns, width, height);
            itemBtns.Add(button);
        }
        var background = cellAssets.GetSprite($"IconBG{(int)orderType}");
        foreach (var (i, button) in itemBtns.Index())
        {
            button.trans.Active = i < goods.Count;
            if (i < goods.Count) button.Init(goods[i], iconSpriteAssets.GetSprite(goods[i].itemId), background);
        }
        var list = orderPanelSR.Content!;
        list.Size = list.Size with { Y = ((goods.Count + columns - 1) / columns + 0.5f) * height };
        // A list that can be seen whole doesn't scroll, and a shaky press on it stays a press.
        orderPanelSR.Enabled = list.Size.Y > orderPanel.GetComponent<WidgetBox>()!.Size.Y;
        orderPanelSR.Stop();
        list.AnchoredPosition = Vector2.Zero;
        CheckConfirmBtnState();
    }

    /// <summary>Places it as bees do: each second column stands half a cell lower.</summary>
    static void PutInComb(Node button, int index, int columns, float width, float height)
    {
        var (row, column) = Math.DivRem(index, columns);
        var box = button.GetComponent<WidgetBox>()!;
        box.AnchoredPosition += new Vector2((column - (columns - 1) / 2f) * width, -(row + column % 2 * 0.5f) * height);
    }

    void OnBtnBackClick()
    {
        if (canOperate && !isPacking) SetPanel(PanelType.Menu);
    }

    /// <summary>
    /// One can always be ordered, and more while fewer lie here than the machine may have sent. So there is room again for what is eaten, thrown
    /// away or taken home.
    /// </summary>
    bool HasRoom()
    {
        var ordered = itemBtns.Sum(static button => button.num);
        return ordered == 0 || curMachine == null
            || Scene.Instance.GetAllItem().Count(item => item.archiveData.createParentIndex == curMachine.archiveData.index) + ordered < curMachine.itemData.createAmount;
    }

    void CheckConfirmBtnState() => btnConfirm.SetUsable(itemBtns.Exists(button => button.num > 0));

    void ShowTime()
    {
        var now = Clock.LocalTime;
        if ((now.Hour, now.Minute) == shownTime) return;
        shownTime = (now.Hour, now.Minute);
        txtTime.Text = now.ToString("HH:mm", CultureInfo.InvariantCulture);
    }
}
