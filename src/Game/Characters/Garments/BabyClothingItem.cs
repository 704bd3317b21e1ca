/*
 * Fills a suit's folded icon and its unfolded picture from the one style number topsId, and offers
 * the suit to a BabyItem to wear.
 */
namespace Brambletown.Game;

/// <summary>A baby's suit, in one piece.</summary>
[ScriptType(ItemScriptTypeConst.BABY_CLOTHING), NotReadBack(AttributeName.TOPS_ICON_ID)]
public class BabyClothingItem : FoldableGarment
{
    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        InitFold("Icon", BundleManager.Instance.GetBabyClothingFoldSprite($"{itemData.topsId}"));
    }

    private protected override void InitBody(Node body)
    {
        // Without a row for this style the picture on the node stays as it was.
        if (SceneModel.Instance.GetTopsData($"{BundleManager.BABY_RES_PREFIX}{itemData.topsId}") is { } row)
            CharacterComponent.ChangeClothing(body.Find("Sprite")?.GetComponent<SpriteRenderer>(), row.topsSprite, row.topsX, row.topsY);
    }

    /// <summary>
    /// A wearer that isn't a BabyItem gives null, which compares as false.
    /// </summary>
    private protected override bool Dress(BaseItem wearer) => (wearer as BabyItem)?.ChangeTops(this) == true;
}
