namespace Brambletown.Game;

// The two pages, and the white fade behind which one takes the place of the other.
public sealed partial class CharacterCustomView
{
    public enum PanelType { SelectCharacter, CustomCharacter }

    enum ChangeStage { FadeIn, Hold, FadeOut }

    /// <summary>Seconds of full white.</summary>
    const float HoldTime = 0.1f;

    /// <summary>The white comes within a second and goes so much faster. From this part of its going on, touches get through.</summary>
    const float FadeOutSpeed = 3, TouchesFrom = 0.4f;

    /// <summary>Where the page waits that isn't shown.</summary>
    const float ParkedY = 1000;

    /// <summary>The second page is drawn for windows of 4:3 and wider. In narrower ones it shrinks.</summary>
    const float NarrowestPage = 1365;

    Node ccPanel = null!, characterPoint = null!;
    Image whiteMask = null!;
    bool isPlayChangeAnim;
    ChangeStage changeAnimStage;
    float changeAnimTimer;

    /// <summary>The page that is shown, or that the fade leads to.</summary>
    public PanelType curPanel { get; private set; }

    /// <summary>The white takes all new touches then. A finger that was down before it came still clicks, and is ignored.</summary>
    bool IsChangingPanel => isPlayChangeAnim && whiteMask.TakesTouches;

    public void ChangePanel(PanelType type)
    {
        curPanel = type;
        (isPlayChangeAnim, changeAnimStage, changeAnimTimer) = (true, ChangeStage.FadeIn, 0);
        SetWhiteMaskAlpha(0);
        whiteMask.Node.Active = whiteMask.TakesTouches = true;
    }

    public override void InitResolution()
    {
        if (!isInited) return;
        var width = WindowWidth;
        var fit = MathF.Min(1, width / NarrowestPage);
        ccPanel.SetLocalScaleXY(fit);
        ccPanel.GetComponent<WidgetBox>()!.Size = new(width / fit, Canvas.Height);
        if (selectCharacter?.Node.Parent == characterPoint) PlaceSelectCharacter();
    }

    /// <summary>In units of the canvas.</summary>
    static float WindowWidth => Canvas.Height * Device.ScreenSize.X / Device.ScreenSize.Y;

    void FindCustomPage()
    {
        ccPanel = Part("CharacterCustomPanel");
        characterPoint = Part("CharacterCustomPanel/CharacterPoint");
        characterPoint.MakeRoomForPeople();
        whiteMask = Part("WhiteMask").GetComponent<Image>()!;
        whiteMask.Node.Active = false;
    }

    void UpdateChangeAnim(float time)
    {
        changeAnimTimer += changeAnimStage == ChangeStage.FadeOut ? FadeOutSpeed * time : time;
        switch (changeAnimStage)
        {
            case ChangeStage.FadeIn:
                SetWhiteMaskAlpha(MathF.Min(changeAnimTimer, 1));
                if (changeAnimTimer < 1) break;
                (changeAnimStage, changeAnimTimer) = (ChangeStage.Hold, 0);
                UpdatePanel();
                break;
            case ChangeStage.Hold when changeAnimTimer > HoldTime:
                (changeAnimStage, changeAnimTimer) = (ChangeStage.FadeOut, 0);
                break;
            case ChangeStage.FadeOut:
                SetWhiteMaskAlpha(MathF.Max(1 - changeAnimTimer, 0));
                whiteMask.TakesTouches = changeAnimTimer < TouchesFrom;
                whiteMask.Node.Active = isPlayChangeAnim = changeAnimTimer < 1;
                break;
        }
    }

    void SetWhiteMaskAlpha(float val) => whiteMask.Color = Color.White.WithAlpha(val);

    /// <summary>Shows the page <see cref="curPanel"/>, and takes whoever is picked along.</summary>
    void UpdatePanel()
    {
        var isCustom = curPanel == PanelType.CustomCharacter;
        ShowPanel(scPanel, !isCustom);
        ShowPanel(ccPanel, isCustom);
        InitResolution();
        if (isCustom)
        {
            InitCCPanel(0, 0);
            PlaceSelectCharacter();
        }
        else if (selectCharacter != null) GetCharacterBtn(selectCharacterIndex)?.SetCharacter(selectCharacter, CharacterCustomViewBtnObjectD.MAX_ANIM_VAL, FeetY);
    }

    /// <summary>A parked page would still reach into the window, so it is switched off too.</summary>
    static void ShowPanel(Node panel, bool val)
    {
        panel.SetLocalY(val ? 0 : ParkedY);
        panel.Active = val;
    }

    /// <summary>The wider the window, the larger they stand beside the menus.</summary>
    void PlaceSelectCharacter()
    {
        const float widest = 2.13f, range = 0.8f, largest = 1.2f, shrink = 0.1f;
        var narrowness = Math.Clamp((widest - WindowWidth / Canvas.Height) / range, 0, 1);
        if (selectCharacter != null) SetCharacterParent(selectCharacter, characterPoint, largest - shrink * narrowness, 0);
    }

    static void SetCharacterParent(CharacterItem character, Node parent, float scale, float localY) =>
        character.StandOn(parent, Canvas.UnitsPerWorldUnit * scale, new(0, localY, 0));
}
