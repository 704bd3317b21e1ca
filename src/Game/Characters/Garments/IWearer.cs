namespace Brambletown.Game;

/// <summary>Somebody, or a mannequin, who can be dressed: see <see cref="Dressing"/> and <see cref="Wardrobe"/>.</summary>
public interface IWearer
{
    /// <summary>How high a garment that comes off begins to fall.</summary>
    float sitY { get; }

    WearerParts Parts { get; }

    /// <summary>Told when trousers have come or gone.</summary>
    void UpdateLegVisible() { }
}

/// <summary>What clothes are drawn on, and how the ids of their rows begin at this age. A baby has no limbs.</summary>
public readonly record struct WearerParts(
    string Prefix, CharacterDressingBody? Body,
    CharacterDressingHand? LeftHand, CharacterDressingHand? RightHand, CharacterDressingLeg? LeftLeg, CharacterDressingLeg? RightLeg);
