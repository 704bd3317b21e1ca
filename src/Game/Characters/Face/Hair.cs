namespace Brambletown.Game;

/// <summary>Hair before the face or behind the head. Some styles have a second picture over the first, which keeps its colours.</summary>
public sealed class Hair : CharacterComponent
{
    public enum Dir { Front, Back }

    public readonly CharacterItem.Type type;
    public readonly Dir dir;

    public int hairId;
    public Color color;

    /// <summary>How it hangs without wind.</summary>
    public readonly Vector3 originalScale;
    public readonly float originalAngle;

    /// <summary>How far it reaches up from its node.</summary>
    public float hairHeight;

    readonly SpriteRenderer? hairFrontSprite;

    public Hair(Node node, Dir dir, CharacterItem.Type type) : base(node)
    {
        (this.dir, this.type) = (dir, type);
        (originalScale, originalAngle) = (node.LocalScale, node.LocalRotation);
        hairFrontSprite = FindAt("Front", -1)?.GetComponent<SpriteRenderer>();
        ResetDepth();
    }

    /// <summary>Before the face, or behind the head.</summary>
    public void ResetDepth() => SetRank(transform, dir == Dir.Front ? -14 : 14);

    public void SetHair(int id, string prefix)
    {
        if (id == hairId) return;
        hairId = id;
        var row = $"{prefix}{(dir == Dir.Front ? BodyData.PARM_FRONT_HAIR : BodyData.PARM_BACK_HAIR)}{id}";
        hairHeight = MathF.Max(Show(spriteRenderer, row), Show(hairFrontSprite, row + "Front"));
    }

    /// <summary>Gives the height of its upper edge.</summary>
    float Show(SpriteRenderer? renderer, string rowId)
    {
        if (renderer == null) return 0;
        var row = SceneModel.Instance.GetBodyData(rowId);
        renderer.Node.Active = row != null;
        renderer.Sprite = BundleManager.Instance.GetHairSprite(row?.sprite);
        if (row == null) return 0;
        renderer.Node.SetLocalXY(row.spriteX, GameUtil.CalculateHairY(hairId, type, row.spriteY));
        return renderer.Node.LocalPosition.Y + (renderer.Sprite?.Bounds.Max.Y ?? 0);
    }

    public void SetHairColor(Color val)
    {
        color = val;
        spriteRenderer.SetSpriteColor(val);
    }

    public void SetHairVisible(bool val) => transform.SetObjectActive(val);

    public bool IsVisibled() => transform.Active;
}
