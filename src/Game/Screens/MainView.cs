namespace Brambletown.Game;

/// <summary>The title: its logo sways, and the start button pulses until it is pressed and takes the player to the map.</summary>
public sealed class MainView(SceneController clr) : BaseView
{
    enum Start { Pulse, Grow, Shrink }

    /// <summary>How far the logo sways to each side, and the seconds that it takes to get there.</summary>
    const float MAX_LOGO_X = 20, LogoTime = 1.5f;

    /// <summary>The start button is so much larger and smaller, three times a second half of it.</summary>
    const float PulseRange = 0.1f, PulseSpeed = 3;

    /// <summary>Pressed, the button grows until here.</summary>
    const float BTN_START_TARGET_VAL = 1.3f;

    Node? mask, logo, btnStart;
    Start start;
    float startScale = 1;

    /// <summary>Seconds since it was opened. It may stand there for days, after which a float wouldn't count single frames any more.</summary>
    double animTimer;

    /// <summary>Covers all buttons.</summary>
    public void SetMaskVisible(bool val) => mask.SetObjectActive(val);

    public override void LateUpdate(float time)
    {
        animTimer += time;
        // By halves of a pixel, which nobody sees: with each step a fifth of the screen is painted anew.
        var step = Canvas.Height / Device.ScreenSize.Y / 2;
        logo.SetLocalX(MathF.Round(-MAX_LOGO_X * MathUtil.GetCurveValue((float)(animTimer / LogoTime % 4)) / step) * step);
        switch (start)
        {
            case Start.Pulse:
                startScale = 1 + PulseRange * MathUtil.GetCurveValue((float)(animTimer * PulseSpeed % 4));
                break;
            case Start.Grow:
                MathUtil.Lerp(ref startScale, BTN_START_TARGET_VAL, 1);
                if (startScale < BTN_START_TARGET_VAL) break;
                start = Start.Shrink;
                clr.ChangeScene(SceneType.MAP_VIEW, null, needOpenLoadingView: true);
                break;
            case Start.Shrink:
                MathUtil.Lerp(ref startScale, 0, 1);
                break;
        }
        btnStart.SetLocalScale(startScale);
    }

    protected override void OnLoaded()
    {
        mask = GetChild("Mask");
        logo = GetChild("Logo");
        btnStart = GetChild("BtnStart");
        btnStart.On(PointerKind.Press, OnBtnStartDown);
        GetChild("BtnRecommend").On(PointerKind.Press, () => clr.OCValidationView(true, type: ValidationView.PROMO));
        GetChild("BtnReset").MakeButton(() => clr.OCResetView(true));
        GetChild("BtnPrivacyPolicy").MakeButton(() => clr.OCPrivacyPolicyView(true));
        AudioManager.Instance.PlayMusic(AudioConst.MAIN_VIEW);
        if (transform!.Find("BtnAboutUs") is { } spots && transform.Find("PanelAboutUs") is { } panel) new AboutUs(spots, panel).Arm();
        if (!AntiAddictionManager.Instance.isAdult) SetMaskVisible(true);
        StartLogic();
        // While the player looks at the title: the first place or the creator then opens sooner.
        Client.Instance.StartRoutine(BundleManager.Instance.PrepareCharacterResources());
    }

    void OnBtnStartDown()
    {
        AudioManager.Instance.PlaySound(AudioConst.BTN_1);
        btnStart.SetBtnState(true);
        start = Start.Grow;
        // Nothing else can be pressed any more, and this not twice.
        SetMaskVisible(true);
    }
}
