namespace Brambletown.Game;

/// <summary>A tap makes it jangle, quickly and never twice the same. Every tap begins anew.</summary>
[ScriptType(ItemScriptTypeConst.CLICK_SWING_B)]
public class ClickSwingBItem : TappedSwingItem
{
    const float Speed = 20, HardestPush = 1.5f, DecayPerFrame = 0.98f, LeastAngle = 0.4f;

    float firstAngle;

    /// <summary>The first swing is over, and the others get smaller.</summary>
    bool isSettling;

    /// <summary>The same place in the swing, from 0 up to 2π.</summary>
    public static float NormalizeAngle(float angle) => (angle % MathF.Tau + MathF.Tau) % MathF.Tau;

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        isSettling = false;
        Push(firstAngle = fullAngle * Chance.Range(1, HardestPush));
    }

    protected override void Step()
    {
        phase += Clock.FrameTime * Speed * firstAngle / shakeAngle;
        ShowSwing();
        isSettling |= NormalizeAngle(phase) >= MathF.PI;
        if (isSettling) shakeAngle *= DecayPerFrame;
        if (shakeAngle < LeastAngle) shakeAngle = 0;
    }
}
