namespace Brambletown.Game;

/// <summary>A container that sparkles when its door has opened.</summary>
public class DishWasherItem : ContainerItem
{
    public override void LateTick()
    {
        if (!IsPlayAnim()) return;
        base.LateTick();
        if (IsPlayAnim() || IsShut) return;
        Sound(AudioConst.BLINK);
        Effect(EffectConst.BLINK_1, GetPosition(), seconds: 3, up: 0.5f);
    }
}
