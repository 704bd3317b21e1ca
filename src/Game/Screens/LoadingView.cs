namespace Brambletown.Game;

/// <summary>Covers every change of place: it comes in over the old one and goes when the new one stands.</summary>
public sealed class LoadingView(SceneController clr) : BaseView
{
    /// <summary>How much it fades out in a second.</summary>
    const float VanishSpeed = 2;

    /// <summary>Above the screens that open behind it.</summary>
    const int Order = 50;

    GroupAlpha? canvasGroup;
    float canvasAlpha = 1;
    float appearSpeed;
    bool isAppear, isClosing;

    /// <summary>Fades in by so much a second, and tells when it hides everything.</summary>
    public void IsAppear(bool val, float speed)
    {
        isAppear = val;
        appearSpeed = speed;
        SetAlpha(val ? 0 : 1);
    }

    /// <summary>Fades out as soon as it has come in.</summary>
    public void CloseView() => isClosing = true;

    protected override void OnLoaded()
    {
        canvasGroup = transform!.GetComponent<GroupAlpha>() ?? transform.AddComponent<GroupAlpha>();
        SetAlpha(canvasAlpha);
        transform.AddComponent<RenderGroup>().Order = Order;
        Client.Instance.StartRoutine(MainLoop());
    }

    IEnumerator<Wait> MainLoop()
    {
        for (; transform != null; Fade()) yield return Wait.NextFrame;
    }

    void Fade()
    {
        if (isAppear)
        {
            SetAlpha(MathF.Min(canvasAlpha + Clock.FrameTime * appearSpeed, 1));
            if (canvasAlpha < 1) return;
            isAppear = false;
            Fire(new(GameEvent.LOADING_VIEW_APPEAR));
        }
        else if (isClosing)
        {
            SetAlpha(canvasAlpha - Clock.FrameTime * VanishSpeed);
            if (canvasAlpha > 0) return;
            clr.DestroyLoadingView();
            AntiAddictionManager.Instance.InitAntiAddition();
        }
    }

    void SetAlpha(float val)
    {
        canvasAlpha = val;
        if (canvasGroup != null) canvasGroup.Alpha = val;
    }
}
