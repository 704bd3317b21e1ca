namespace Brambletown.Game;

/// <summary>
/// What is new in town: a window through which one group of houses after the other is seen. A tap on them, or on the door below,
/// leads into one of them. Only places that can be entered are told of.
/// </summary>
public sealed class UpdatePromptView(SceneController clr) : BaseView
{
    /// <summary>Each group is shown so long, in seconds.</summary>
    const float ShowTime = 6;

    /// <summary>With its tabs and all, in canvas units.</summary>
    const float Width = 1380;

    /// <summary>From house to house and from tab to tab, in canvas units.</summary>
    const float HouseWidth = 340, TabHeight = 124;

    /// <summary>The door grows and shrinks by so much.</summary>
    const float PulseRange = 0.1f, PulseSpeed = 1.5f;

    /// <summary>The places of each tab.</summary>
    static readonly int[][] places = [[1153], [1121, 1122, 1123], [1139, 1141], [1135, 1136, 1137], [1111, 1112]];

    readonly List<Tab> tabs = [];
    Node? content, btnGo;
    Image? bg2;
    Confetti? confetti;
    BundleData? bundle;
    Tween? tween;
    int currentlySelected;
    float timer;

    public static bool HasNews => Array.Exists(places, ids => Array.Exists(ids, SceneModel.Instance.IsDrawn));

    static float ContentScale => PopIn.ScaleOf(Width, fullFrom: 1.5f, growth: 0.4f);

    /// <summary>It stays over a change of place, and so do its pictures.</summary>
    public override void Open()
    {
        bundle = BundleManager.Instance.Open(BundleName, isCommon: true);
        base.Open();
    }

    public override void Destroy()
    {
        base.Destroy();
        tween?.Stop();
        bundle?.isCommon = false;
    }

    public override void InitResolution()
    {
        tween?.Stop();
        content.SetLocalScaleXY(ContentScale);
    }

    public override void LateUpdate(float time)
    {
        timer += time;
        if (timer > ShowTime) ButtonClicked(currentlySelected + 1);
        btnGo.SetLocalScaleXY(1 + PulseRange * (float)Math.Sin(PulseSpeed * Clock.GameTime));
        confetti?.Update();
    }

    protected override void OnLoaded()
    {
        content = Part("Content");
        // The map stands still behind its shade.
        content.AddComponent<Pane>(static pane => pane.HoldsStill = true);
        bg2 = GetChild("Content/BG2")?.GetComponent<Image>();
        btnGo = GetChild("Content/BtnGo");
        btnGo.On(PointerKind.Press, () => AudioManager.Instance.PlaySound(AudioConst.BTN_1));
        btnGo.On(PointerKind.Click, () => ImgClicked(currentlySelected));
        GetChild("Content/BtnClose").MakeButton(() => clr.OCUpdatePromptView(false));
        if (GetChild("Particles") is { } particles) confetti = new(particles);
        InitTabs();
        ButtonClicked(0);
        tween = PopIn.Play(content, ContentScale);
        StartLogic();
    }

    /// <summary>Those with nothing to enter are hidden, and the others close up. So do the houses of each.</summary>
    void InitTabs()
    {
        for (var i = 0; i < places.Length; i++)
        {
            var (button, picture) = (Part($"Content/Types/BtnType{i}"), Part($"Content/Imgs/Img{i}"));
            var open = Array.FindAll(places[i], SceneModel.Instance.IsDrawn);
            foreach (var id in places[i]) picture.Find($"{id}").SetObjectActive(open.Contains(id));
            for (var k = 0; k < open.Length; k++) picture.Find($"{open[k]}").SetLocalX((k - (open.Length - 1) / 2f) * HouseWidth);
            button.Active = open.Length > 0;
            picture.Active = false;
            if (open.Length == 0) continue;
            var index = tabs.Count;
            tabs.Add(new(button, picture, open));
            button.MakeButton(() => ButtonClicked(index));
            picture.MakeButton(() => ImgClicked(index), pressedScale: 1.03f);
        }
        for (var i = 0; i < tabs.Count; i++) tabs[i].Button.LocalPosition = new(0, ((tabs.Count - 1) / 2f - i) * TabHeight, 0);
    }

    /// <summary>After the last tab comes the first one again.</summary>
    void ButtonClicked(int index)
    {
        timer = 0;
        currentlySelected = index < tabs.Count ? index : 0;
        for (var i = 0; i < tabs.Count; i++)
        {
            var isSelected = i == currentlySelected;
            tabs[i].Button.Find("Sel").SetObjectActive(isSelected);
            tabs[i].Picture.Active = isSelected;
        }
        if (tabs[currentlySelected].Button.Find("Sel/BGColor")?.GetComponent<Image>() is { } color) bg2.SetSpriteColor(color.Color);
    }

    void ImgClicked(int index)
    {
        clr.ChangeScene(SceneType.SCENE, [Chance.Pick(tabs[index].Places)], needOpenLoadingView: true);
        clr.OCUpdatePromptView(false);
    }

    /// <summary>A group of places that can be entered, and its picture.</summary>
    sealed record Tab(Node Button, Node Picture, int[] Places);
}
