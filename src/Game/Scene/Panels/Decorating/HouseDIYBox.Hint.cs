namespace Brambletown.Game;

// On the first visit to a house everything is dimmed but the button that opens the box, which pulses.
public sealed partial class HouseDIYBox
{
    /// <summary>After so many seconds it gives up, until the next visit.</summary>
    const float HintTime = 29.5f;

    readonly Node btnOpenMask;
    bool isDIYMaskVisible;
    float btnOpenAnimTimer;

    public void SetDIYMaskVisible(bool val)
    {
        isDIYMaskVisible = btnOpenMask.Active = val;
        btnOpenAnimTimer = 0;
        if (!val) btnOpen.SetLocalScaleXY(1);
    }

    void Pulse()
    {
        const float middle = 1.15f, range = 0.15f;
        btnOpenAnimTimer += Clock.FrameTime;
        btnOpen.SetLocalScaleXY(middle + range * MathF.Sin(MathF.PI * btnOpenAnimTimer));
        if (btnOpenAnimTimer >= HintTime) Scene.Instance.StopOnlyCheckDIYBtn(needSaveResult: false);
    }
}
