namespace Brambletown.Game;

/// <summary>
/// Covers every change of place: it comes in over the old one and goes when the new one stands. Meanwhile somebody plays on
/// it, another game each time, and confetti drifts by.
/// </summary>
public sealed class LoadingView(SceneController clr) : BaseView
{
    const int ACTION_NUM = 8;

    /// <summary>How much it fades out in a second.</summary>
    const float VanishSpeed = 2;

    /// <summary>Whoever plays there goes first; below this, all else follows.</summary>
    const float IconLeft = 0.4f;

    GroupAlpha? canvasGroup;

    /// <summary>The old place stands still behind it, and needs no painting.</summary>
    Pane? pane;

    SkeletalAnimation? anim;
    Confetti? confetti;
    float canvasAlpha, iconScale;
    float appearSpeed;
    bool isAppear, isClosing;

    protected override int Order => 50;

    /// <summary>
    /// Fades in by so much a second, and tells when it hides everything. One that was about to go comes back from where it is:
    /// what it hides may already be half taken away.
    /// </summary>
    public void IsAppear(bool val, float speed)
    {
        isAppear = val;
        appearSpeed = speed;
        if (!val) canvasAlpha = 1;
        else if (isClosing) RandomAnim();
        isClosing = false;
        pane?.HoldsStill = true;
        ShowAlpha();
    }

    /// <summary>Fades out as soon as it has come in.</summary>
    public void CloseView() => isClosing = true;

    public void RandomAnim() => anim?.State?.SetAnimation(0, $"action_{Chance.Range(1, ACTION_NUM + 1)}", loop: true);

    protected override void OnLoaded()
    {
        canvasGroup = transform!.GetComponent<GroupAlpha>() ?? transform.AddComponent<GroupAlpha>();
        pane = transform.AddComponent<Pane>(pane => pane.HoldsStill = !isClosing);
        anim = GetChild("Anim")?.GetComponent<SkeletalAnimation>();
        RandomAnim();
        if (GetChild("Particles") is { } particles) confetti = new(particles);
        ShowAlpha();
        Client.Instance.StartRoutine(MainLoop(transform));
    }

    IEnumerator<Wait> MainLoop(Node root)
    {
        while (true)
        {
            yield return Wait.NextFrame;
            if (!root.IsAlive()) yield break;
            confetti?.Update();
            Fade();
        }
    }

    void Fade()
    {
        if (isAppear)
        {
            MathUtil.Lerp(ref canvasAlpha, 1, appearSpeed);
            MathUtil.Lerp(ref iconScale, 1, appearSpeed);
            ShowAlpha();
            if (canvasAlpha < 1) return;
            isAppear = false;
            Fire(new(GameEvent.LOADING_VIEW_APPEAR));
        }
        else if (isClosing)
        {
            pane?.HoldsStill = false;
            MathUtil.Lerp(ref iconScale, 0, VanishSpeed);
            if (iconScale < IconLeft) MathUtil.Lerp(ref canvasAlpha, 0, VanishSpeed);
            ShowAlpha();
            if (canvasAlpha > 0) return;
            clr.DestroyLoadingView();
            AntiAddictionManager.Instance.InitAntiAddition();
        }
    }

    void ShowAlpha()
    {
        if (canvasGroup != null) canvasGroup.Alpha = canvasAlpha;
        // A figure of many parts would show them all while it fades: it shrinks instead.
        anim?.Node.SetLocalScale(iconScale);
    }
}
