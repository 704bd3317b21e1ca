using static Brambletown.Game.CharacterCustomView.CustomType;
using static Brambletown.Game.ColorConst;
using static Brambletown.Game.GameConst;

namespace Brambletown.Game;

// Two buttons change everything at once: the dice roll a new look, and the other one brings back the look that the person came
// to town with.
public sealed partial class CharacterCustomView
{
    /// <param name="Ids">Numbers of the parts of the face, the hair and the garments.</param>
    /// <param name="Colors">Of skin, face and hair.</param>
    /// <param name="Accessories">Worn in place of all that is worn now.</param>
    sealed record Look(Dictionary<CustomType, int> Ids, Dictionary<CustomType, Color> Colors, List<StorageBoxData> Accessories);

    void OnBtnRandomClick()
    {
        if (selectCharacter != null && !IsChangingPanel) ApplyLook(RollLook());
    }

    void OnBtnResetClick()
    {
        if (selectCharacter != null && !IsChangingPanel) ResetSelectedCharacter(selectCharacter.itemData);
    }

    /// <summary>Faces come from the plainer parts. Brows have the colour of the hair, and clothes are all of one of the two lists.</summary>
    Look RollLook()
    {
        var faces = IsChild ? childIdConfigs : adultIdConfigs;
        Dictionary<CustomType, int> ids = new()
        {
            [Brow] = Roll(Brow, faces[Brow].GetIntIds()),
            [Eye] = Roll(Eye, Among(Eye, EYE_RANDOM_IDS, CHILD_EYE_RANDOM_IDS).Skip(1)),
            [Nose] = Roll(Nose, Among(Nose, NOSE_RANDOM_IDS, CHILD_NOSE_RANDOM_IDS).Skip(1)),
            [Mouth] = Roll(Mouth, Among(Mouth, MOUTH_RANDOM_IDS, CHILD_MOUTH_RANDOM_IDS).Skip(1)),
            [Feature] = Roll(Feature, Among(Feature, FEATURE_RANDOM_IDS, CHILD_FEATURE_RANDOM_IDS)),
            [Tattoo] = 0,
            [CustomType.Hair] = Roll(CustomType.Hair, hairIdConfigs[Chance.Range(1, hairIdConfigs.Count + 1)].GetIntIds()),
        };
        // The entries for girls and for boys take turns in the menu. Nobody is left without a top: its "none" is skipped.
        var entry = Chance.Range(1, 3);
        if (IsChild) ids[ChildClothing] = Roll(ChildClothing, childClothingIdConfigs[entry].GetIntIds().Skip(1));
        else
        {
            ids[Tops] = Roll(Tops, clothingIdConfigs[entry].GetIntIds().Skip(1));
            ids[Pants] = Roll(Pants, clothingIdConfigs[entry + 2].GetIntIds());
            ids[Shoes] = Roll(Shoes, clothingIdConfigs[entry + 4].GetIntIds());
        }
        var hairColor = GetRandomColor(HAIR_COLORS).CalculateColor();
        return new(ids, new()
        {
            [BodyColor] = GetRandomColor(BODY_RANDOM_COLORS).GetRandomColor(),
            [Brow] = hairColor,
            [Eye] = GetRandomColor(EYE_RANDOM_COLORS).CalculateColor(),
            [Nose] = GetRandomColor(NOSE_RANDOM_COLORS).CalculateColor(),
            [Mouth] = GetRandomColor(MOUTH_RANDOM_COLORS).GetRandomColor(),
            [Feature] = GetRandomColor(FEATURE_RANDOM_COLORS).CalculateColor(),
            [CustomType.Hair] = hairColor,
        }, []);

        IEnumerable<int> Among(CustomType part, int[] forAdults, int[] forChildren) => faces[part].GetIntIds().Intersect(IsChild ? forChildren : forAdults);

        int Roll(CustomType type, IEnumerable<int> from) => KeepDrawn(type, from) is [_, ..] drawn ? Chance.Pick(drawn) : selectCharacter!.GetPartId(type);
    }

    static GradientColorData GetRandomColor(GradientColorData[] colors) => Chance.Pick(colors);

    /// <summary>The row has their look, and the table of their drawer what they wear. Whoever isn't in that table stays as they are.</summary>
    void ResetSelectedCharacter(ItemData row)
    {
        if (model.GetStorageBoxData(row.sbId)?.Find(person => person.itemId == row.id) is not { } scOriginalData) return;
        Dictionary<CustomType, int> ids = new()
        {
            [Brow] = row.browId,
            [Eye] = row.eyeId,
            [Nose] = row.noseId,
            [Mouth] = row.mouthId,
            [Feature] = row.featureId,
            [Tattoo] = row.tattooId,
            [CustomType.Hair] = row.hairId,
        };
        if (IsChild) ids[ChildClothing] = row.topsId;
        else (ids[Tops], ids[Pants], ids[Shoes]) = (row.topsId, row.pantsId, row.shoesId);
        ApplyLook(new(ids, new()
        {
            [BodyColor] = row.bodyColor,
            [Brow] = row.browColor,
            [Eye] = row.eyeColor,
            [Nose] = row.noseColor,
            [Mouth] = row.mouthColor,
            [Feature] = row.featureColor,
            [CustomType.Hair] = row.hairColor,
        }, scOriginalData.childs.FindAll(child => GameUtil.IsCharacterBodyAttachType(child.attachType))));
    }

    /// <summary>Nothing changes until all its models are there, and then all of it does.</summary>
    void ApplyLook(Look look)
    {
        if (selectCharacter is not { } character) return;
        foreach (var (type, id) in look.Ids)
            if (!IsHeadPart(type)) AddModelLoader(GetGarmentId(type, id));
        foreach (var worn in look.Accessories) AddModelLoader(worn);
        waitLoadLook = look;
        if (WaitsForModels(LoadType.C)) return;

        character.ClearAttachItem();
        foreach (var (type, id) in look.Ids)
        {
            if (IsHeadPart(type)) UpdateSelectCharacterHead(id, type);
            else UpdateSelectCharacterItem(GetGarmentId(type, id), type);
        }
        foreach (var (type, color) in look.Colors) UpdateSelectCharacterColor(color, type, needUpdateBtn: false);
        foreach (var worn in look.Accessories) ResetSelectedCharacterItem(character, worn);
        character.depthSystem.SortSelf(true);

        UpdateSelectCharacterColor();
        ClearSelectColorBBtns();
        SetItemPanelType(itemPanelType);
    }

    void ResetSelectedCharacterItem(CharacterItem character, StorageBoxData sbData)
    {
        if (CreateItem(sbData.itemId) is not { } item) return;
        character.AddAttachItem(item, GameUtil.TranslateDepthType(sbData.sortType), sbData.attachType, -1);
        if (!KeepIfWorn(character, item)) return;
        foreach (var child in sbData.childs) ResetSelectedCharacterItem(character, child);
    }
}
