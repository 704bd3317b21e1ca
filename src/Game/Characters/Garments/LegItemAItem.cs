namespace Brambletown.Game;

/// <summary>A knee pad or a bandage for a grown-up's leg. It lies under the end of the trousers, and may hide parts of the leg.</summary>
[ScriptType(ItemScriptTypeConst.LEG_ITEM_A)]
public class LegItemAItem : BaseItem
{
    public override bool CanPlaceOnLeg(BaseItem owner) => owner is not CharacterItem || owner.IsAdult();

    /// <summary>Right behind the trousers.</summary>
    public override void UpdateFrontDepth()
    {
        base.UpdateFrontDepth();
        var wearer = parentItem as CharacterItem;
        var leg = attachType switch
        {
            AttachType.PutLeftLeg => wearer?.leftLeg,
            AttachType.PutRightLeg => wearer?.rightLeg,
            _ => null,
        };
        if (leg?.lowerLegClothing is { } trousers) SetPositionZ(trousers.Depth + ZAxisConst.ITEM_INSIDE_GAP);
    }
}
