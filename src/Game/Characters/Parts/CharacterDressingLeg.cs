namespace Brambletown.Game;

/// <summary>A leg that can wear trousers and a shoe: a mannequin's has nothing else. A child's is only an upper leg.</summary>
public class CharacterDressingLeg : CharacterComponent
{
    public enum Dir { Left, Right }

    public readonly Dir dir;
    public readonly CharacterItem.Type type;
    public readonly Node? upperLeg, upperLegClothing, lowerLeg, lowerLegClothing, shoes;
    public readonly SpriteRenderer? upperLegSprite, upperLegClothingSprite, lowerLegSprite, lowerLegClothingSprite, shoesSprite;

    /// <summary>What is put on the leg hangs here.</summary>
    public readonly Node? attachPoint;

    /// <summary>What it wears; 0 is nothing.</summary>
    public int clothingId, shoesId;

    public CharacterDressingLeg(Node node, Dir dir, CharacterItem.Type type) : base(node)
    {
        (this.dir, this.type) = (dir, type);
        upperLeg = FindAt("UpperLeg", -8);
        upperLegSprite = GetSpriteOf(upperLeg);
        upperLegClothing = FindAt("UpperLeg/Clothing", -1);
        upperLegClothingSprite = GetSpriteOf(upperLegClothing);
        if (type != CharacterItem.Type.Child)
        {
            lowerLeg = FindAt("UpperLeg/LowerLeg", 3);
            lowerLegSprite = GetSpriteOf(lowerLeg);
            lowerLegClothing = FindAt("UpperLeg/LowerLeg/Clothing", -2);
            lowerLegClothingSprite = GetSpriteOf(lowerLegClothing);
            shoes = FindAt("UpperLeg/LowerLeg/Shoe", -1);
            shoesSprite = GetSpriteOf(shoes);
        }
        attachPoint = GetAttachPoint()?.Find("AttachPoint");
    }

    /// <summary>The part of the leg with the slot.</summary>
    public Node? GetAttachPoint() => type == CharacterItem.Type.Child ? upperLeg : lowerLeg;

    /// <summary>Trousers by their number; of a child's outfit the legs, which have the outfit's number.</summary>
    public void SetClothing(int id, string prefix)
    {
        if (id == clothingId) return;
        clothingId = id;
        var row = id == 0 ? null : SceneModel.Instance.GetPantsData($"{prefix}{id}");
        ChangeClothing(row, dir == Dir.Left, upperLegClothingSprite, lowerLegClothingSprite);
        if (row != null && type == CharacterItem.Type.Adult) SetShining(GameConst.SHINE_PANTS.Contains(id), upperLegClothingSprite, lowerLegClothingSprite);
    }

    /// <summary>With what it wears; the leg itself can still find a seat.</summary>
    public void HideLeg(bool val)
    {
        if (type == CharacterItem.Type.Baby) return;
        upperLegSprite?.Node.SetObjectActive(!val);
        upperLegClothing.SetObjectActive(!val);
        lowerLegSprite?.Node.SetObjectActive(!val);
        lowerLegClothing.SetObjectActive(!val);
        shoes.SetObjectActive(!val);
        attachPoint.SetObjectActive(!val);
    }

    /// <summary>A pair of which this foot has nothing leaves it as it was.</summary>
    public void SetShoes(int id)
    {
        if (id == shoesId) return;
        shoesId = id;
        var row = id == 0 ? null : SceneModel.Instance.GetShoesData(id);
        if (row == null)
        {
            ClearSprite(shoesSprite);
            if (id != 0) Log.Error($"鞋子{id}不存在 (no such shoes)");
            return;
        }
        var (name, x, y) = dir == Dir.Left ? (row.leftSprite, row.leftX, row.leftY) : (row.rightSprite, row.rightX, row.rightY);
        if (name != "") ChangeClothing(shoesSprite, name, x, y);
        if (type == CharacterItem.Type.Adult) SetShining(GameConst.SHINE_SHOES.Contains(id), shoesSprite);
    }
}
