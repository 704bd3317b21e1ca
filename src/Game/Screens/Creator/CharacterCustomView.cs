namespace Brambletown.Game;

/// <summary>
/// The character creator. On its first page somebody is picked from all people of the town; on the second they get another
/// face, hair and clothes. It keeps nothing itself: every change goes into the person's record at once, and the world is
/// saved when the screen is left.
/// </summary>
public sealed partial class CharacterCustomView : BaseView
{
    /// <summary>The type of <see cref="SetBackData"/> that leads into a place. Any other leads to the map.</summary>
    public const int BACK_TO_SCENE = 1;

    /// <summary>The back button at rest and under a finger.</summary>
    const float MIN_SCALE = 1, MAX_SCALE = 1.25f;

    /// <summary>The scene has loaded the people.</summary>
    public bool isResLoaded;

    readonly SceneController clr;
    readonly SceneModel model = SceneModel.Instance;
    readonly Scene scene = Scene.Instance;
    bool isViewLoaded, isInited;
    int backType, backSceneId;

    /// <summary>Takes all touches while the player has to wait.</summary>
    Node mask = null!;

    public CharacterCustomView(SceneController clr)
    {
        this.clr = clr;
        isHideScene = true;
    }

    /// <summary>Says where the back button of the first page leads.</summary>
    public void SetBackData(int type, int id) => (backType, backSceneId) = (type, id);

    /// <summary>Builds the screen, once, as soon as both its drawing and the people are there.</summary>
    public void InitView()
    {
        if (!isResLoaded || !isViewLoaded || isInited) return;
        isInited = true;
        ColorConst.ResetColorPercent(0.5f);
        LightManager.Instance.SetSceneLight(1, isMute: false, needSun: false);
        InitCharacterList();
        InitSCPanel();
        UpdatePanel();
        CheckFirstOpenAnim();
        // Behind the loading screen, and not in the first frames that the player sees.
        Bundle.PrepareToShow(transform!);
        clr.OnCharacterCustomViewInitComplete();
        AudioManager.Instance.PlayMusic(AudioConst.CC_VIEW_BG_1);
    }

    public override void LateUpdate(float time)
    {
        MakeMorePeople();
        if (isPlayFirstOpenAnim) UpdateFirstOpenAnim(time);
        else if (isPlayChangeAnim) UpdateChangeAnim(time);
        else if (curPanel == PanelType.SelectCharacter)
            foreach (var btn in characterBtns) btn.Update(time);
    }

    /// <summary>To where the player came from.</summary>
    public void Leave()
    {
        if (backType == BACK_TO_SCENE) clr.ChangeScene(SceneType.SCENE, [backSceneId], needOpenLoadingView: true);
        else clr.ChangeScene(SceneType.MAP_VIEW, null, needOpenLoadingView: true);
    }

    protected override void OnLoaded()
    {
        mask = Part("Mask");
        mask.Active = false;
        Part("BtnBack").MakeButton(OnBtnBackClick, MAX_SCALE, MIN_SCALE);
        FindPickPage();
        FindCustomPage();
        FindMenus();
        FindItemPanel();
        FindColors();
        FindGrid();
        StartLogic();
        isViewLoaded = true;
        InitView();
    }

    void OnBtnBackClick()
    {
        if (IsChangingPanel) return;
        if (curPanel == PanelType.CustomCharacter) ChangePanel(PanelType.SelectCharacter);
        else Leave();
    }

    /// <summary>Stops a list and puts its content at that place.</summary>
    static void ResetScrollRect(ScrollView scrollRect, Node content, float x, float y)
    {
        scrollRect.Stop();
        content.SetLocalXY(x, y);
    }
}
