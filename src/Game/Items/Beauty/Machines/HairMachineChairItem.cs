namespace Brambletown.Game;

/// <summary>The seat of a <see cref="HairMachineBBItem"/>: its display takes the hair colour of whoever sits down.</summary>
public class HairMachineChairItem : BaseItem
{
    public override bool AttachItem(BaseItem? item, DepthType depthType, AttachType attachType, bool updatePosition, int attachTypeIndex)
    {
        if (!base.AttachItem(item, depthType, attachType, updatePosition, attachTypeIndex: -1)) return false;
        // Whoever was saved there has been shown already, and the player may have chosen another colour since.
        if (!updatePosition && item is CharacterItem person && parentItem is HairMachineBBItem hood) hood.SetHairColor(person.GetHairColor());
        return true;
    }
}
