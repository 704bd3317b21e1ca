namespace Brambletown.Game;

/// <summary>A suit of armour to sit down in: once somebody has settled, only their face is left to be seen.</summary>
public class ArmourItem : BaseItem
{
    /// <summary>Still on the way into it.</summary>
    CharacterItem? newcomer;

    public override bool CanSit(BaseItem item) => item.IsScriptType(ItemScriptTypeConst.CHARACTER) && base.CanSit(item);

    public override bool AttachItem(BaseItem? item, DepthType depthType, AttachType attachType, bool updatePosition, int attachTypeIndex)
    {
        if (!base.AttachItem(item, depthType, attachType, updatePosition, attachTypeIndex: -1)) return false;
        if (FindKnight(item) is { } knight) newcomer = knight;
        return true;
    }

    public override void LateTick()
    {
        base.LateTick();
        if (newcomer?.IsStatic() != true) return;
        newcomer.SetBodyVisible(false);
        newcomer.SetHairVisible(false);
        newcomer = null;
    }

    public override void ReleaseAttachItem(BaseItem item)
    {
        base.ReleaseAttachItem(item);
        if (FindKnight(item) is not { } knight) return;
        knight.SetBodyVisible(true);
        knight.ShowHair();
        if (newcomer == knight) newcomer = null;
    }

    static CharacterItem? FindKnight(BaseItem? item) => item is CharacterItem person && person.IsScriptType(ItemScriptTypeConst.CHARACTER) ? person : null;
}
