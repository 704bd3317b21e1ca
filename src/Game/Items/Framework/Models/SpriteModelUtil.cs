namespace Brambletown.Game;

/// <summary>
/// Builds the model of an item from its row: a sprite, what stands around it, and the colliders that follow from both. So a
/// plain thing needs a picture and a row, and no drawing of its own.
/// </summary>
public static class SpriteModelUtil
{
    /// <summary>By their numbers in rows and descriptions.</summary>
    static readonly string[] shaders = [ShaderConst.LIT, ShaderConst.UNLIT, ShaderConst.FILL_LIT, ShaderConst.SHUTTER, ShaderConst.CIRCLE_FILL];

    /// <summary>What an item of sprites begins with, instead of the copy of a drawing.</summary>
    public static Node GenerateBasicModel(ItemData itemData)
    {
        var root = new Node(itemData.id + "M1");
        var model = new Node("Model", root);
        AddSprite(model, null, 0);
        model.AddComponent<BoxCollider>();
        return root;
    }

    /// <summary>Completes a model. What is wrong with the row is logged, and the model stays as far as it came.</summary>
    public static void GenerateSpriteModel(Node model, ItemData itemData)
    {
        var assets = model.GetComponent<SpriteAssets>();
        try
        {
            if (itemData.spriteName != "") ShowSprite(model, itemData, assets);
            if (itemData.spriteParams.StartsWith("666,")) new DescriptionBuilder(itemData, assets).Build(model, itemData.spriteParams[4..]);
            else if (itemData.spriteParams != "") new VariantBuilder(model, itemData, assets).Build();
        }
        catch (Exception failure)
        {
            Log.Error($"{itemData.id}配置错误！{failure.Message} (the sprite model can't be built)");
        }
        assets.Destroy();
    }

    static void ShowSprite(Node model, ItemData row, SpriteAssets? assets)
    {
        var sprite = GetSprite(row.spriteName, row, assets);
        var renderer = model.GetComponent<SpriteRenderer>() ?? throw new FormatException("The model shows no sprite.");
        renderer.Sprite = sprite;
        if (sprite == null)
        {
            Log.Error($"{row.id}缺少Sprite (the row's spriteName is not found)");
            return;
        }
        var (width, height) = (sprite.Size.X, sprite.Size.Y);
        if (row.spriteModelOffsetExist) model.SetLocalXYZ(row.spriteModelOffsetX, row.spriteModelOffsetY, 0);
        else model.SetLocalXYZ(0, height / 2, 0);

        var coll = model.GetComponent<BoxCollider>();
        if (coll == null && !row.spriteSizeExist && !row.resetSpriteOffset) return;
        coll ??= model.AddComponent<BoxCollider>();
        coll.Offset = row.resetSpriteOffset
            ? new(row.spriteOffsetX, row.spriteOffsetY)
            : new(-row.spriteModelOffsetX, GetCollOffsetY(row, height));
        coll.Size = row.spriteSizeExist ? new(row.spriteSizeX, row.spriteSizeY) : new(width, height);
    }

    /// <summary>So that the box stands on the same floor as the item.</summary>
    static float GetCollOffsetY(ItemData row, float height)
    {
        var collHeight = row.spriteSizeY != 0 ? row.spriteSizeY : height;
        return row.spriteModelOffsetY != 0 ? collHeight / 2 - row.spriteModelOffsetY : (collHeight - height) / 2;
    }

    /// <summary>From the model's own set if it has one, otherwise from the bundle that the model is named after.</summary>
    public static Sprite? GetSprite(string spriteName, ItemData itemData, SpriteAssets? spriteAssets)
    {
        if (spriteAssets.IsAlive()) return spriteAssets.GetSprite(spriteName);
        var path = GetModelSpritePath(itemData.model);
        var sprite = BundleManager.Instance.GetSprite(PathConst.GetAssetsResPath(path), spriteName);
        if (sprite == null) Log.Error($"{path}{spriteName}无法找到！ (no such sprite)");
        return sprite;
    }

    /// <summary>"#toys" gives "sprite/mapitem/toys", "@toys" gives "sprite/toys".</summary>
    public static string GetModelSpritePath(string model) => model.StartsWith(GameConst.MAPITEM_PREFIX)
        ? model.Replace(GameConst.MAPITEM_PREFIX, PathConst.MAPITEM[PathConst.ASSETS.Length..])
        : model.Replace(GameConst.SPRITE_PREFIX, PathConst.SPRITES[PathConst.ASSETS.Length..]);

    /// <summary>The shader with that number, or none.</summary>
    public static Shader? GetShader(int type)
    {
        if (type >= 0 && type < shaders.Length) return BundleManager.Instance.GetShader(shaders[type]);
        Log.Error($"{type}不存在！ (no shader has this number)");
        return null;
    }

    /// <summary>The number of a shader, or 0 for one that has none.</summary>
    public static int GetShaderType(Shader shader)
    {
        var type = Array.IndexOf(shaders, shader.Name);
        if (type < 0) Log.Error($"{shader.Name} 未配置 (this shader has no number)");
        return Math.Max(0, type);
    }

    public static void SetMaterial(SpriteRenderer renderer, int type) => renderer.Material = BundleManager.Instance.GetMaterial(GetShader(type));

    internal static void AddSprite(Node node, Sprite? sprite, int shaderType)
    {
        var renderer = node.AddComponent<SpriteRenderer>();
        renderer.Sprite = sprite;
        SetMaterial(renderer, shaderType);
    }
}
