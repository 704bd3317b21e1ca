/*
 * Exchanges one garment for another on people, mannequins and babies. Each change runs in the same
 * order: TakeOff removes the old garment, the wearer is redrawn with the new id or 0, and PutOn
 * attaches the new thing and shows the smoke. The old id has to be read before the redrawing,
 * since it is the only trace of clothes that exist as a drawing alone. Passing null undresses, and
 * that is also how a garment takes others off.
 */
namespace Brambletown.Game;

/// <summary>
/// How clothes are changed: what was worn comes off and falls to the floor, and out of a puff of smoke they wear the new one.
/// Some garments take others off as well. In the character creator one just takes the place of the other.
/// </summary>
static class Wardrobe
{
    /// <summary>So far below the wearer a garment looks for a place to fall on: it isn't to land on their own chair.</summary>
    const float DropGap = 0.2f, SmallDropGap = 0.4f;

    /// <summary>Shoes come off at this height.</summary>
    const float ShoesHeight = 0.2f;

    /// <summary>The smoke is before everything that anybody holds.</summary>
    const double SmokeGap = 0.0015;

    public static void ChangeTops<T>(T wearer, ClothingItem? tops) where T : BaseItem, IWearer
    {
        // Read before the redrawing below overwrites it. A top made anew from its row doesn't know
        // its print, so it is handed over afterwards; one that was really worn keeps its own.
        var icon = wearer.GetTopsIconId();
        var old = TakeOff(wearer, FindWorn(wearer, ClothingItem.ClothingType.Tops), SceneModel.Instance.GetClothingDataByTopsId(wearer.GetTopsId()), wearer.sitY, DropGap);
        if (old is { isNew: true, garment: ClothingItem remade }) remade.SetIcon(icon);
        if (tops != null && !wearer.isUIObj)
        {
            var id = tops.itemData.topsId;
            var takesAll = GameConst.NULL_PANTS_SHOES_TOPS.Contains(id);
            // This can't go round in circles, because ChangePants and ChangeShoes take nothing
            // further off when they are given null. A top that takes everything makes three puffs
            // of smoke in all: for the trousers, for the shoes and for itself.
            if (takesAll || GameConst.NULL_PANTS_TOPS.Contains(id)) ChangePants(wearer, null);
            if (takesAll) ChangeShoes(wearer, null);
        }
        wearer.InitTops(tops?.itemData.topsId ?? 0);
        wearer.InitTopsIcon(tops?.topsIconId ?? 0);
        PutOn(wearer, tops, smokeHeight: 1.2f, blinkHeight: 1);
    }

    public static void ChangePants<T>(T wearer, ClothingItem? pants) where T : BaseItem, IWearer
    {
        TakeOff(wearer, FindWorn(wearer, ClothingItem.ClothingType.Pants), SceneModel.Instance.GetItemDataByPantsId(wearer.GetPantsId()), wearer.sitY, DropGap);
        if (pants != null && !wearer.isUIObj)
        {
            if (GameConst.NULL_SHOES_PANTS.Contains(pants.itemData.pantsId)) ChangeShoes(wearer, null);
            // The top goes with null, so it doesn't reach back for the trousers that are just
            // being changed.
            if (GameConst.NULL_TOPS_PANTS.Contains(pants.itemData.pantsId)) ChangeTops(wearer, null);
        }
        wearer.InitPants(pants?.itemData.pantsId ?? 0);
        PutOn(wearer, pants, 0.4f, 0.4f);
    }

    public static void ChangeShoes<T>(T wearer, ShoesItem? shoes) where T : BaseItem, IWearer
    {
        var id = wearer.GetShoesId();
        // With 0 the feet are bare: no row is looked up, and so no pair is made to fall.
        TakeOff(wearer, FindWorn<ShoesItem>(wearer), id == 0 ? null : SceneModel.Instance.GetItemDataByShoesId(id), ShoesHeight, DropGap);
        wearer.InitShoes(shoes?.itemData.shoesId ?? 0);
        PutOn(wearer, shoes, 0.6f, 0.2f);
    }

    public static void ChangeChildTops(CharacterItem child, ChildClothingItem? tops)
    {
        TakeOff(child, FindWorn<ChildClothingItem>(child), SceneModel.Instance.GetChildClothingDataByTopsId(child.GetTopsId()), child.sitY, SmallDropGap);
        child.InitTops(tops?.itemData.topsId ?? 0);
        PutOn(child, tops, 0.4f, 0.4f);
    }

    public static void ChangeBabyTops(BabyItem baby, BabyClothingItem? tops)
    {
        // A baby's outfit begins to fall at the baby's own position, hence the height of 0.
        TakeOff(baby, FindWorn<BabyClothingItem>(baby), SceneModel.Instance.GetBabyClothingDataByTopsId(baby.GetTopsId()), 0, SmallDropGap);
        baby.InitTops(tops?.itemData.topsId ?? 0);
        PutOn(baby, tops, 0.4f, 0.4f);
    }

    /// <summary>The kinds of garments that somebody, or a mannequin, may take off.</summary>
    public static IEnumerable<ItemData> GetGarments(ItemArchiveData wearer)
    {
        var (model, row) = (SceneModel.Instance, wearer.itemData!);
        var isMannequin = row.scriptType == ItemScriptTypeConst.CHARACTER_DRESSING;
        // A mannequin without an id of its own wears what its row says: with 0 in the archive and
        // 12 in the row it has top 12. For a person the 0 stands, and means nothing is worn.
        var tops = isMannequin && wearer.topsId < 1 ? row.topsId : wearer.topsId;
        var pants = isMannequin && wearer.pantsId < 1 ? row.pantsId : wearer.pantsId;
        var shoes = isMannequin && wearer.shoesId < 1 ? row.shoesId : wearer.shoesId;
        ItemData?[] garments = row.scriptType == ItemScriptTypeConst.BABY ? [model.GetBabyClothingDataByTopsId(tops)]
            : row.scriptParams.Contains("Child") ? [model.GetChildClothingDataByTopsId(tops)]
            : [model.GetClothingDataByTopsId(tops), model.GetItemDataByPantsId(pants), shoes == 0 ? null : model.GetItemDataByShoesId(shoes)];
        // Drops the kinds for which there is no row.
        return garments.OfType<ItemData>();
    }

    /// <summary>Who came dressed has no garments yet: what they take off is made from its row.</summary>
    static (Garment? garment, bool isNew) TakeOff(BaseItem wearer, Garment? worn, ItemData? row, float height, float dropGap)
    {
        // In the creator nothing falls to the floor. The default result has isNew false, so no
        // print is handed over either.
        if (wearer.isUIObj)
        {
            if (worn != null) wearer.RemoveAttachItem(worn);
            return default;
        }
        var (x, y) = (wearer.GetPosition().X, wearer.GetPosition().Y);
        // Has to be settled here, as worn is filled in below for a garment made from its row.
        var isNew = worn == null && row != null;
        if (worn != null)
        {
            worn.SetPosition(x, y + height);
            wearer.ReleaseAttachItem(worn);
            // Only after the release, because a garment that still counts as worn would be hidden
            // again.
            worn.CheckState();
        }
        else if (row != null)
        {
            worn = Scene.Instance.CreateItem(row.id, x, y + height) as Garment;
            (wearer as CharacterDressingItem)?.Remember(worn);
        }
        // With the wearer at a height of 1, shoes start at 1.2 and look for a place from 0.8
        // downwards.
        worn?.ComeOff(wearer, y - dropGap);
        return (worn, isNew);
    }

    static void PutOn(BaseItem wearer, Garment? garment, float smokeHeight, float blinkHeight)
    {
        // The Wear attachment is what FindWorn looks for at the next change. The position isn't
        // updated, since the garment is seen through the wearer's drawing.
        if (garment != null) wearer.AttachItem(garment, DepthType.Front, BaseItem.AttachType.Wear, updatePosition: false, attachTypeIndex: -1);
        if (wearer.isUIObj)
        {
            if (garment == null) return;
            garment.SetVisible(false);
            wearer.AddFrontNode(garment);
            return;
        }
        // Also reached without a garment, so undressing makes smoke too.
        AudioManager.Instance.PlaySound(AudioConst.EXPLODE);
        wearer.ShowMagic(smokeHeight, blinkHeight, SmokeGap);
    }

    /// <summary>
    /// Tops and trousers are the same class, so the type alone wouldn't tell them apart. Null means
    /// that the clothes, if any, are only drawn, and TakeOff then makes the thing from its row.
    /// </summary>
    static ClothingItem? FindWorn(BaseItem wearer, ClothingItem.ClothingType kind)
    {
        foreach (var child in wearer.childItems)
            if (child.attachType == BaseItem.AttachType.Wear && child is ClothingItem clothing && clothing.clothingType == kind) return clothing;
        return null;
    }

    static T? FindWorn<T>(BaseItem wearer) where T : Garment
    {
        foreach (var child in wearer.childItems)
            if (child.attachType == BaseItem.AttachType.Wear && child is T garment) return garment;
        return null;
    }
}
