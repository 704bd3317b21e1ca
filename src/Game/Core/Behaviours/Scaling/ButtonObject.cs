namespace Brambletown.Game;

/// <summary>A button that grows while it is pressed, and now and then to be noticed.</summary>
public sealed class ButtonObject : Component
{
    enum Anim { Static, ZoomIn, ZoomOut, AutoZoom }

    /// <summary>How many times it could be pressed down in a second.</summary>
    const float PressSpeed = 6;

    const float NoticeSpeed = 3 * MathF.PI;

    /// <summary>Its scale when pressed, and when not.</summary>
    public float zoomInScaleX, zoomInScaleY, zoomOutScaleX, zoomOutScaleY;

    Anim anim;
    bool isTouch;
    float pressed, notice;

    public void InitParams(float zoomInScaleX, float zoomInScaleY, float zoomOutScaleX, float zoomOutScaleY)
    {
        (this.zoomInScaleX, this.zoomInScaleY) = (zoomInScaleX, zoomInScaleY);
        (this.zoomOutScaleX, this.zoomOutScaleY) = (zoomOutScaleX, zoomOutScaleY);
    }

    /// <summary>A finger is on it.</summary>
    public void ZoomIn()
    {
        if (pressed >= 1 && isTouch) return;
        anim = Anim.ZoomIn;
        isTouch = true;
    }

    /// <summary>The finger has left it.</summary>
    public void ZoomOut()
    {
        if (pressed <= 0 && !isTouch) return;
        anim = Anim.ZoomOut;
        isTouch = false;
    }

    /// <summary>Grows once and shrinks again, unless it is being pressed.</summary>
    public void PlayAutoZoomAnim()
    {
        if (isTouch) return;
        anim = Anim.AutoZoom;
        notice = 0;
    }

    /// <summary>What was hidden under a finger has never heard that this was lifted.</summary>
    public override void OnActivated()
    {
        if (anim == Anim.Static && pressed <= 0) return;
        (anim, isTouch, pressed) = (Anim.Static, false, 0);
        SetScale(0);
    }

    public override void LateTick()
    {
        switch (anim)
        {
            case Anim.ZoomIn:
                pressed = MathF.Min(pressed + PressSpeed * Clock.FrameTime, 1);
                if (pressed >= 1) anim = Anim.Static;
                SetScale(pressed);
                break;
            case Anim.ZoomOut:
                pressed = MathF.Max(pressed - PressSpeed * Clock.FrameTime, 0);
                if (pressed <= 0) anim = Anim.Static;
                SetScale(pressed);
                break;
            case Anim.AutoZoom:
                notice = MathF.Min(notice + NoticeSpeed * Clock.FrameTime, MathF.PI);
                if (notice >= MathF.PI) anim = Anim.Static;
                SetScale(MathF.Max(MathF.Sin(notice), 0));
                break;
        }
    }

    void SetScale(float way) => Node.LocalScale = new(
        zoomOutScaleX + (zoomInScaleX - zoomOutScaleX) * way,
        zoomOutScaleY + (zoomInScaleY - zoomOutScaleY) * way, 1);
}
