/*
 * Dresses a torso by swapping sprites on nodes that the constructor finds and puts in order of
 * depth. Each setter compares the new id with the one it stored, looks up the row or print, and
 * fills or clears the renderers. Build the body before the arms and legs below its node: its
 * constructor flattens the depth of the whole tree and would wipe out their ranks.
 */
namespace Brambletown.Game;

/// <summary>
/// A torso that can wear a top with a print, and the upper end of the trousers: a mannequin's has nothing else. Babies and
/// children wear less.
/// </summary>
public class CharacterDressingBody : CharacterComponent
{
    public readonly CharacterItem.Type type;
    public readonly Node? tops, pants;
    public readonly SpriteRenderer? topsSprite, topsBackSprite, topsIcon, pantsSprite, pantsBackSprite;

    /// <summary>What it shows; 0 is nothing.</summary>
    public int topsId, topsIconId, pantsId;

    public CharacterDressingBody(Node node, CharacterItem.Type type) : base(node)
    {
        this.type = type;
        // What lies before what, the parts say themselves: how the model was drawn doesn't count.
        foreach (var part in node.GetTree())
        {
            // Has to come before the FindAt calls below, which give the parts their ranks.
            part.SetLocalZ(0);
            SetShining(false, part.GetComponent<SpriteRenderer>());
        }
        var isBaby = type == CharacterItem.Type.Baby;
        SetRank(spriteTrans, isBaby ? 0 : -10);
        tops = FindAt("Tops", isBaby ? -1 : -13);
        topsSprite = GetSpriteOf(tops);
        // Ranks count from the parent: -13 for the top and 20 here put the back 7 steps behind the
        // torso's node, unless it is a baby's.
        topsBackSprite = GetSpriteOf(FindAt("Tops/Back", 20));
        topsIcon = FindAt("Tops/Icon", -1)?.GetComponent<SpriteRenderer>();
        pants = FindAt("Pants", -11);
        pantsSprite = GetSpriteOf(pants);
        pantsBackSprite = GetSpriteOf(FindAt("Pants/Back", 18));
    }

    public void SetTops(int id, string prefix)
    {
        if (id == topsId) return;
        // Stored before the lookup, so an id without a row is logged once and not tried again
        // until another id comes.
        topsId = id;
        var row = id == 0 ? null : SceneModel.Instance.GetTopsData($"{prefix}{id}");
        if (row == null)
        {
            ClearSprite(topsSprite);
            ClearSprite(topsBackSprite);
            if (id != 0) Log.Error($"衣服 {id} 不存在 (no such top)");
            return;
        }
        ChangeSprite(topsSprite, BundleManager.Instance.GetClothingSprite(row.topsSprite), row.topsX, row.topsY);
        ChangeClothing(topsBackSprite, row.topsBackSprite, row.topsBackX, row.topsBackY);
        // Also called for a top that doesn't shine, to undo the material of the one before.
        if (type == CharacterItem.Type.Adult) SetShining(GameConst.SHINE_TOPS.Contains(id), topsSprite, topsBackSprite);
    }

    /// <summary>The print on the top.</summary>
    public void SetTopsIcon(int id)
    {
        if (id == topsIconId) return;
        topsIconId = id;
        // Only the picture changes; the print stays where the model has it.
        if (topsIcon != null) topsIcon.Sprite = id < 1 ? null : BundleManager.Instance.GetTopsIcon(id);
    }

    public void SetPants(int id)
    {
        if (id == pantsId) return;
        pantsId = id;
        // Takes no prefix, unlike SetTops: the number alone is the row's id.
        var row = id == 0 ? null : SceneModel.Instance.GetPantsData($"{id}");
        if (row == null)
        {
            ClearSprite(pantsSprite);
            ClearSprite(pantsBackSprite);
            if (id != 0) Log.Error($"裤子{id}不存在 (no such trousers)");
            return;
        }
        ChangeSprite(pantsSprite, BundleManager.Instance.GetClothingSprite(row.pantsSprite), row.pantsX, row.pantsY);
        ChangeClothing(pantsBackSprite, row.pantsBackSprite, row.pantsBackX, row.pantsBackY);
        if (type == CharacterItem.Type.Adult) SetShining(GameConst.SHINE_PANTS.Contains(id), pantsSprite, pantsBackSprite);
    }
}
