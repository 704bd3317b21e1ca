/*
 * Runs a countdown whose length and display come from the subclasses through FullTime and
 * ShowTime. LateTick takes off the frame time while it runs. Time changes only in SetTime and the
 * running flag only in Run, which keeps the archive, the display and the buttons in step.
 */
namespace Brambletown.Game;

/// <summary>
/// Counts down to nought. One button starts it and holds it, the other one sets it back to its full time. It goes on from where it was
/// when the player comes back.
/// </summary>
[Needs("Model/BtnPS", "Model/BtnStart/Up", "Model/BtnStart/Down", "Model/BtnPause/Up", "Model/BtnPause/Down")]
[Needs("Model/BtnReset/Up", "Model/BtnReset/Down")]
[Saves(AttributeName.STATE, AttributeName.INT_PARAM_1, AlwaysState = true)]
public abstract class ButtonTimerItem : BaseItem
{
    Node btnStart = null!, btnPause = null!;

    /// <summary>Seconds left.</summary>
    public float timer { get; private set; }

    public bool isCountdown { get => archiveData.state == 1; private set => archiveData.state = value ? 1 : 0; }

    protected abstract float FullTime { get; }

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        (btnStart, btnPause) = (Child("BtnStart"), Child("BtnPause"));
        OnPress("BtnPS", () => ShowPress(true), onRelease: () => ShowPress(false));
        OnTap("BtnPS", StartOrPause);
        ShowsPress("BtnReset");
        OnTap("BtnReset", Reset);
        ShowPress(false);
        SetTime(data.intParam1);
        UpdateBtnPS();
    }

    public override void LateTick()
    {
        base.LateTick();
        if (!isCountdown) return;
        if (timer > 0) SetTime(timer - Clock.FrameTime);
        else Run(false);
    }

    public void SetTime(float seconds)
    {
        timer = Math.Clamp(seconds, 0, FullTime);
        // Only whole seconds are kept: 44.7 left is restored as 44.
        archiveData.intParam1 = (int)timer;
        ShowTime(timer);
    }

    /// <summary>
    /// Init already calls this through SetTime, so an override can't rely on fields that its class
    /// sets after base.Init.
    /// </summary>
    protected abstract void ShowTime(float secondsLeft);

    public void StartOrPause()
    {
        // Without a refill at nought, the next LateTick would stop the timer at once. The clamp in
        // SetTime makes the comparison with exactly 0 work.
        if (!isCountdown && timer == 0) SetTime(FullTime);
        Run(!isCountdown);
        Sound(AudioConst.BTN_1);
    }

    void Reset()
    {
        SetTime(FullTime);
        Run(false);
        Sound(AudioConst.BTN_1);
    }

    void Run(bool isRunning)
    {
        isCountdown = isRunning;
        UpdateBtnPS();
    }

    void UpdateBtnPS() => ShowEither(isCountdown, btnPause, btnStart);

    void ShowPress(bool isPressed)
    {
        btnStart.SetBtnState(isPressed);
        btnPause.SetBtnState(isPressed);
    }
}
