/*
 * Shows the sleeve of a top on an arm, taking the left or right half of the same row that the
 * torso uses.
 */
namespace Brambletown.Game;

/// <summary>An arm that can wear a sleeve: a mannequin's has nothing else.</summary>
public class CharacterDressingHand : CharacterComponent
{
    public enum Dir { Left, Right }

    public readonly Dir dir;
    public readonly CharacterItem.Type type;
    public readonly Node? upperArm, upperArmClothing, lowerArm, lowerArmClothing;
    public readonly SpriteRenderer? upperArmClothingSprite, lowerArmClothingSprite;

    /// <summary>The top whose sleeve it wears; 0 is none.</summary>
    public int clothingId;

    /// <summary>
    /// A lowerArmRank above 0 puts the forearm behind the upper arm. With the default, the lower
    /// sleeve ends up at -1 - 2 = -3, just before the upper sleeve at -2.
    /// </summary>
    public CharacterDressingHand(Node node, Dir dir, CharacterItem.Type type, int lowerArmRank = -1) : base(node)
    {
        (this.dir, this.type) = (dir, type);
        upperArm = FindAt("UpperArm", -1);
        upperArmClothing = FindAt("UpperArm/Clothing", -2);
        upperArmClothingSprite = GetSpriteOf(upperArmClothing);
        lowerArm = FindAt("UpperArm/LowerArm", lowerArmRank);
        lowerArmClothing = FindAt("UpperArm/LowerArm/Clothing", -2);
        lowerArmClothingSprite = GetSpriteOf(lowerArmClothing);
    }

    public void SetClothing(int id, string prefix)
    {
        if (id == clothingId) return;
        clothingId = id;
        // With id 0 or no such row, ChangeClothing gets null and clears both sleeves; nothing is
        // logged here, as SetTops of the torso reports an unknown top.
        var row = id == 0 ? null : SceneModel.Instance.GetTopsData($"{prefix}{id}");
        ChangeClothing(row, dir == Dir.Left, upperArmClothingSprite, lowerArmClothingSprite);
        if (row != null && type == CharacterItem.Type.Adult) SetShining(GameConst.SHINE_TOPS.Contains(id), upperArmClothingSprite, lowerArmClothingSprite);
    }
}
