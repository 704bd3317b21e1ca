namespace Brambletown.Game;

/// <summary>A seat that bobs up and down while somebody is on it. Left alone, it finishes its swing at twice the speed.</summary>
[ScriptType(ItemScriptTypeConst.SHAKE_CHAIR)]
public class ShakeChairItem : RiddenItem
{
    public const float ShakeRange = 0.08f;

    /// <summary>The phase, in radians below a full turn.</summary>
    float animTimer;

    public bool isPlayAnim => characters.Count > 0;

    public override void LateTick()
    {
        base.LateTick();
        if (!isPlayAnim && animTimer == 0) return;
        animTimer += (isPlayAnim ? MathF.PI : MathF.Tau) * Clock.FrameTime;
        if (animTimer >= MathF.Tau) animTimer = isPlayAnim ? animTimer % MathF.Tau : 0;
        model.SetLocalY(ShakeRange * MathF.Sin(animTimer));
    }
}
