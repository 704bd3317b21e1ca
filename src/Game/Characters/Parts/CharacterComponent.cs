namespace Brambletown.Game;

/// <summary>
/// A part of a body: a node of the model with what is drawn on it. The engine knows nothing of it; whoever it belongs to
/// builds it and calls it. A model may lack any of the smaller nodes: then nothing happens there.
/// </summary>
public abstract class CharacterComponent(Node transform)
{
    public readonly Node transform = transform;

    /// <summary>The child "Sprite" and what it draws, if the part has one of its own.</summary>
    public readonly Node? spriteTrans = transform.Find("Sprite");
    public readonly SpriteRenderer? spriteRenderer = GetSpriteOf(transform);

    /// <summary>A part of somebody's model. An empty one stands in for what a drawing lacks, so that the others still work.</summary>
    public static Node GetNode(BaseItem owner, string path)
    {
        if (owner.model?.Find(path) is { } node) return node;
        Log.Error($"{owner.itemData.id} has no {path}.");
        return new(path, owner.model);
    }

    /// <summary>A node below this one, put so many small steps behind it, or before it if the rank is below 0.</summary>
    protected Node? FindAt(string path, int rank)
    {
        var node = transform.Find(path);
        SetRank(node, rank);
        return node;
    }

    protected static void SetRank(Node? node, int rank) => node.SetLocalZ(rank * ZAxisConst.ITEM_INSIDE_GAP);

    /// <summary>What the child "Sprite" draws.</summary>
    protected static SpriteRenderer? GetSpriteOf(Node? node) => node?.Find("Sprite")?.GetComponent<SpriteRenderer>();

    protected static void ChangeSprite(SpriteRenderer? renderer, Sprite? sprite, float x, float y)
    {
        if (renderer == null) return;
        renderer.Sprite = sprite;
        renderer.Node.SetLocalXY(x, y);
    }

    protected static void ClearSprite(SpriteRenderer? renderer) => ChangeSprite(renderer, null, 0, 0);

    /// <summary>A garment, or a part of one. Without a name there is none, and its place is left as it was.</summary>
    public static void ChangeClothing(SpriteRenderer? renderer, string spriteName, float x, float y)
    {
        if (renderer == null) return;
        renderer.Sprite = BundleManager.Instance.GetClothingSprite(spriteName);
        if (spriteName != "") renderer.Node.SetLocalXY(x, y);
    }

    /// <summary>A sleeve or a trouser leg; without a row it comes off.</summary>
    protected static void ChangeClothing(LimbLook? row, bool isLeft, SpriteRenderer? upper, SpriteRenderer? lower)
    {
        if (row == null)
        {
            ClearSprite(upper);
            ClearSprite(lower);
        }
        else if (isLeft)
        {
            ChangeClothing(upper, row.leftUpperSprite, row.leftUpperX, row.leftUpperY);
            ChangeClothing(lower, row.leftLowerSprite, row.leftLowerX, row.leftLowerY);
        }
        else
        {
            ChangeClothing(upper, row.rightUpperSprite, row.rightUpperX, row.rightUpperY);
            ChangeClothing(lower, row.rightLowerSprite, row.rightLowerX, row.rightLowerY);
        }
    }

    /// <summary>A part of the body itself. Without its row nothing is shown, and the log tells.</summary>
    protected static void ChangeBody(SpriteRenderer? renderer, string rowId)
    {
        if (SceneModel.Instance.GetBodyData(rowId) is { } row)
        {
            ChangeSprite(renderer, BundleManager.Instance.GetClothingSprite(row.sprite), row.spriteX, row.spriteY);
            return;
        }
        ClearSprite(renderer);
        Log.Error($"配置不存在 {rowId} (no BodyData row has this id)");
    }

    /// <summary>What shines isn't darkened in a dark place.</summary>
    protected static void SetShining(bool val, SpriteRenderer? front, SpriteRenderer? back = null)
    {
        var material = BundleManager.Instance.GetShiningMaterial(val);
        if (front != null) front.Material = material;
        if (back != null) back.Material = material;
    }

    protected static void SetBoxEnabled(Node? node, bool val)
    {
        if (node?.GetComponent<BoxCollider>() is { } box) box.Enabled = val;
    }
}
