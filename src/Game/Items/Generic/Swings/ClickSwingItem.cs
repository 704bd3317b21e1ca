namespace Brambletown.Game;

/// <summary>A tap gives it a push. Each swing to a side is a fifth smaller and quicker than the last; until it rests, taps don't count.</summary>
[ScriptType(ItemScriptTypeConst.CLICK_SWING)]
public class ClickSwingItem : TappedSwingItem
{
    const float Speed = 4, Decay = 0.8f, LeastAngle = 0.8f;

    /// <summary>The phase at which it next passes the middle.</summary>
    float middle;

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        if (isShake) return;
        Push(fullAngle);
        middle = MathF.Tau;
    }

    protected override void Step()
    {
        phase = MathF.Min(phase + Clock.FrameTime * Speed * fullAngle / shakeAngle, middle);
        if (phase == middle)
        {
            middle += MathF.PI;
            shakeAngle *= Decay;
            if (shakeAngle <= LeastAngle) shakeAngle = 0;
        }
        ShowSwing();
    }
}
