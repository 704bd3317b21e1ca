/*
 * Passes the shock to the characters among its direct children. IsShake stores the flag and
 * reaches those already there, while AttachItem and ReleaseAttachItem use it for people who come
 * or go later.
 */
namespace Brambletown.Game;

/// <summary>A platform that tingles while a leaking switch is thrown: people on it tremble, in sparks.</summary>
[Preloads(Effects = [EffectConst.ELECTRIC_2])]
public class ShakePlatformItem : BaseItem
{
    bool isShake;

    public void IsShake(bool val)
    {
        isShake = val;
        foreach (var child in childItems) Shock(child, val);
    }

    public override bool AttachItem(BaseItem? item, DepthType depthType, AttachType attachType, bool updatePosition, int attachTypeIndex)
    {
        if (!base.AttachItem(item, depthType, attachType, updatePosition, attachTypeIndex)) return false;
        if (isShake) Shock(item!, true);
        return true;
    }

    public override void ReleaseAttachItem(BaseItem item)
    {
        base.ReleaseAttachItem(item);
        // Whoever leaves is calmed here, since IsShake reaches only those in childItems.
        if (isShake) Shock(item, false);
    }

    static void Shock(BaseItem item, bool on)
    {
        if (item is not CharacterItem person) return;
        if (on) person.PlayElectricShockAnim();
        else person.StopElectricShockAnim();
        person.SetElectricEfcVisible(on);
    }
}
