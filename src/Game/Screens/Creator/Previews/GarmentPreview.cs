namespace Brambletown.Game;

/// <summary>A garment as it is worn, without anybody in it.</summary>
public abstract class GarmentPreview(Node root, float largestScale) : OptionPreview(root)
{
    public void SetId(int id)
    {
        Clear();
        Dress(id);
        Fit(largestScale);
    }

    /// <summary>Gives the images their sprites. Without a row they stay off.</summary>
    protected abstract void Dress(int id);

    protected void PutClothing(string path, string spriteName, float x, float y) => Put(path, BundleManager.Instance.GetClothingSprite(spriteName), x, y);

    protected void PutTops(TopsData row)
    {
        PutClothing("TopsBack", row.topsBackSprite, row.topsBackX, row.topsBackY);
        PutClothing("TopsFront", row.topsSprite, row.topsX, row.topsY);
        PutUpperLimbs(row, "Hand/UpperArm");
        PutLowerLimbs(row, "Hand/UpperArm/LowerArm");
    }

    /// <summary>The path of the joint is given without its "Left" or "Right".</summary>
    protected void PutUpperLimbs(LimbLook row, string joint)
    {
        PutClothing($"Left{joint}/Clothing/Sprite", row.leftUpperSprite, row.leftUpperX, row.leftUpperY);
        PutClothing($"Right{joint}/Clothing/Sprite", row.rightUpperSprite, row.rightUpperX, row.rightUpperY);
    }

    /// <inheritdoc cref="PutUpperLimbs"/>
    protected void PutLowerLimbs(LimbLook row, string joint)
    {
        PutClothing($"Left{joint}/Clothing/Sprite", row.leftLowerSprite, row.leftLowerX, row.leftLowerY);
        PutClothing($"Right{joint}/Clothing/Sprite", row.rightLowerSprite, row.rightLowerX, row.rightLowerY);
    }
}

/// <summary>A grown-up's top or dress, with its sleeves.</summary>
public sealed class CharacterCustomViewBtnObjectCTops(Node root) : GarmentPreview(root, largestScale: 1.3f)
{
    protected override void Dress(int id)
    {
        if (SceneModel.Instance.GetTopsData($"{id}") is { } row) PutTops(row);
    }
}

/// <summary>Trousers or a skirt.</summary>
public sealed class CharacterCustomViewBtnObjectCPants(Node root) : GarmentPreview(root, largestScale: 1.5f)
{
    protected override void Dress(int id)
    {
        if (SceneModel.Instance.GetPantsData($"{id}") is not { } row) return;
        PutClothing("PantsBack", row.pantsBackSprite, row.pantsBackX, row.pantsBackY);
        PutClothing("PantsFront", row.pantsSprite, row.pantsX, row.pantsY);
        PutUpperLimbs(row, "Leg/UpperLeg");
        PutLowerLimbs(row, "Leg/UpperLeg/LowerLeg");
    }
}

/// <summary>A pair of shoes, heel beside heel.</summary>
public sealed class CharacterCustomViewBtnObjectCShoes(Node root) : GarmentPreview(root, largestScale: 1.8f)
{
    /// <summary>From the middle to each shoe, in units of a place.</summary>
    const float Gap = 0.02f;

    protected override void Dress(int id)
    {
        if (SceneModel.Instance.GetShoesData(id) is not { } row) return;
        PutShoe("Left", row.leftSprite, side: -1, row.leftY);
        PutShoe("Right", row.rightSprite, side: 1, row.rightY);
    }

    /// <summary>The left one's node is mirrored, as the leg is.</summary>
    void PutShoe(string path, string spriteName, int side, float y)
    {
        if (BundleManager.Instance.GetClothingSprite(spriteName) is { } sprite) Put(path, sprite, side * (Gap - sprite.Bounds.Min.X), y);
    }
}

/// <summary>A child's outfit, from neck to toes.</summary>
public sealed class CharacterCustomViewBtnObjectCChildClothing(Node root) : GarmentPreview(root, largestScale: 1.6f)
{
    protected override void Dress(int id)
    {
        var rowId = $"{BundleManager.CHILD_RES_PREFIX}{id}";
        if (SceneModel.Instance.GetTopsData(rowId) is { } tops) PutTops(tops);
        if (SceneModel.Instance.GetPantsData(rowId) is { } legs && !GameConst.CHILD_HIDE_LEG_CLOTHINGS.Contains(id)) PutUpperLimbs(legs, "Leg/UpperLeg");
    }
}
