namespace Brambletown.Game;

/// <summary>A small button that bobs above or below the decoration that was touched last. A tap turns that to its other side.</summary>
public sealed class DIYFlipBtn
{
    /// <summary>It pops in a little past its full size, a quarter of a turn, and settles there.</summary>
    const float LargestScale = 1.0997f, ShownTimer = MathF.PI * 0.6366f, PopSpeed = 10;

    const float BobHeight = 0.06f;

    public readonly Node trans;
    readonly float originalLocalY;
    float curAnimTimer, targetAnimTimer, floatTimer;

    public DIYFlipBtn(Node trans)
    {
        this.trans = trans;
        originalLocalY = trans.LocalPosition.Y;
        trans.SetLocalScaleXY(0);
    }

    /// <summary>A step of its item's <see cref="BaseItem.LateTick"/>.</summary>
    public void Update()
    {
        if (!trans.Active) return;
        trans.SetZ(ZAxisConst.HOUSE_DIY_BTN_FLIP_Z);
        floatTimer = (floatTimer + Clock.FrameTime) % MathF.Tau;
        trans.SetLocalY(originalLocalY + BobHeight * MathF.Sin(floatTimer));
        if (curAnimTimer == targetAnimTimer) return;
        curAnimTimer = MathUtil.Toward(curAnimTimer, targetAnimTimer, PopSpeed * Clock.FrameTime);
        trans.SetLocalScaleXY(LargestScale * MathF.Sin(curAnimTimer));
        if (curAnimTimer == 0) SetVisible(false);
    }

    public void SetVisible(bool val) => trans.Active = val;

    /// <summary>Begins to pop in (1) or to shrink away (0).</summary>
    public void SetScale(float val)
    {
        targetAnimTimer = val * ShownTimer;
        if (val > 0) SetVisible(true);
    }
}
