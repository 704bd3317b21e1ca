using System.Globalization;
using static Brambletown.Game.BaseItem;

namespace Brambletown.Game;

// A choice goes to the person who stands there, and at once into their record.
public sealed partial class CharacterCustomView
{
    /// <summary>Where the accessories of a tab are worn. A new one takes the place of all others from its catalogue.</summary>
    static readonly Dictionary<CustomType, (Catalogue<string> Catalogue, AttachType AttachType)> accessoryTabs = new()
    {
        [CustomType.HeadItem] = (GameConst.ALL_HEAD_ITEM_IDS, AttachType.PutHead),
        [CustomType.FaceItem] = (GameConst.ALL_FACE_ITEM_IDS, AttachType.PutFace),
        [CustomType.MouthItem] = (GameConst.ALL_FACE_ITEM_MOUTH_IDS, AttachType.PutFace),
        [CustomType.LeftEarItem] = (GameConst.ALL_FACE_ITEM_E_L_IDS, AttachType.PutFace),
        [CustomType.RightEarItem] = (GameConst.ALL_FACE_ITEM_E_R_IDS, AttachType.PutFace),
        [CustomType.BodyItem] = (GameConst.ALL_BODY_ITEM_IDS, AttachType.PutBody),
        [CustomType.LeftHandItem] = (GameConst.ALL_HAND_ITEM_IDS, AttachType.PutLeftHand),
        [CustomType.RightHandItem] = (GameConst.ALL_HAND_ITEM_IDS, AttachType.PutRightHand),
    };

    /// <summary>The id of the item for a garment's number. For 0 there is no such item.</summary>
    public static string GetGarmentId(CustomType type, int id) => type switch
    {
        CustomType.Tops => $"tops{id}",
        CustomType.Pants => $"pants{id}",
        CustomType.Shoes => $"shoes{id}",
        _ => $"childclothing{id}",
    };

    /// <summary>Gives them a part of the face, face paint or hair.</summary>
    public void UpdateSelectCharacterHead(int id, CustomType type)
    {
        if (selectCharacter == null) return;
        selectCharacter.SetPartId(type, id);
        ChangeCharacterData(selectCharacter, type, isColor: false);
    }

    /// <summary>
    /// Puts on a garment or an accessory; an id without a row takes off what is worn there. False if nothing has changed,
    /// because the item can't be made or its model has to be loaded first.
    /// </summary>
    public bool UpdateSelectCharacterItem(string itemId, CustomType type)
    {
        if (selectCharacter is not { } character) return false;
        BaseItem? item = null;
        if (model.GetItemData(itemId) is { } row)
        {
            if (scene.IsModelWorthWaitingFor(row.model))
            {
                (waitLoadItemId, loadType, mask.Active) = (itemId, LoadType.A, true);
                scene.LoadModel(row);
                return false;
            }
            item = CreateItem(itemId);
            if (item == null) return false;
        }
        PutOn(character, item, type);
        if (item != null && !KeepIfWorn(character, item)) return false;
        ChangeCharacterData(character, type, isColor: false);
        return true;
    }

    /// <summary>Does nothing with an item that is no garment of that kind, or of another age.</summary>
    static void PutOn(CharacterItem character, BaseItem? item, CustomType type)
    {
        switch (type, item)
        {
            case (CustomType.Tops, ClothingItem or null): character.ChangeTops((ClothingItem?)item, false); break;
            case (CustomType.Pants, ClothingItem or null): character.ChangePants((ClothingItem?)item, false); break;
            case (CustomType.Shoes, ShoesItem or null): character.ChangeShoes((ShoesItem?)item, false); break;
            case (CustomType.ChildClothing, ChildClothingItem or null): character.ChangeChildTops((ChildClothingItem?)item, false); break;
            case ( >= CustomType.HeadItem, _):
                character.ChangeAttachItem(item, accessoryTabs[type].AttachType, accessoryTabs[type].Catalogue, 0);
                character.depthSystem.SortSelf(true);
                break;
        }
    }

    /// <summary>None if its model is missing, which the scene logs.</summary>
    BaseItem? CreateItem(string itemId) => scene.CreateItem(itemId, 0, 0, isUIObj: true);

    /// <summary>A new item is saved with its wearer. One that they haven't taken is removed again.</summary>
    bool KeepIfWorn(CharacterItem character, BaseItem item)
    {
        if (item.parentItem != character)
        {
            Log.Error($"{character.itemData.id} can't wear {item.itemData.id}.");
            scene.RemoveItem(item, removeRelationship: true);
            return false;
        }
        item.archiveData.mapId = character.archiveData.mapId;
        model.AddDataToSB(character.archiveData.index, item.archiveData);
        // So a bin takes it: there are more here.
        character.AddCreateItem(item);
        return true;
    }

    /// <summary>Copies the number or the colour of one part into the record.</summary>
    static void ChangeCharacterData(CharacterItem character, CustomType type, bool isColor)
    {
        var (data, id, color) = (character.archiveData, character.GetPartId(type), character.GetPartColor(type).WithAlpha(1));
        if (type <= CustomType.Feature) character.KeepFace();
        switch (type)
        {
            case CustomType.BodyColor: data.bodyColor = data.changeBodyColor = color; break;
            case CustomType.Brow: NoteBoth(ref data.browId, ref data.browColor, ref data.changeBrowId, ref data.changeBrowColor); break;
            case CustomType.Eye: NoteBoth(ref data.eyeId, ref data.eyeColor, ref data.changeEyeId, ref data.changeEyeColor); break;
            case CustomType.Nose: NoteBoth(ref data.noseId, ref data.noseColor, ref data.changeNoseId, ref data.changeNoseColor); break;
            case CustomType.Mouth: NoteBoth(ref data.mouthId, ref data.mouthColor, ref data.changeMouthId, ref data.changeMouthColor); break;
            case CustomType.Feature: NoteBoth(ref data.featureId, ref data.featureColor, ref data.changeFeatureId, ref data.changeFeatureColor); break;
            case CustomType.Hair: Note(ref data.hairId, ref data.hairColor); break;
            case CustomType.Tattoo: data.tattooId = id; break;
            case CustomType.Tops or CustomType.ChildClothing: (data.topsId, data.topsIconId) = (id, 0); break;
            case CustomType.Pants: data.pantsId = id; break;
            case CustomType.Shoes: data.shoesId = id; break;
        }
        UpdateOperateTime(data);

        // The face that they show, and the one that they get back when play and paint come off.
        void NoteBoth(ref int savedId, ref Color savedColor, ref int keptId, ref Color keptColor)
        {
            Note(ref savedId, ref savedColor);
            Note(ref keptId, ref keptColor);
        }

        void Note(ref int savedId, ref Color savedColor)
        {
            if (isColor) savedColor = color;
            else savedId = id;
        }
    }

    /// <summary>Whoever was changed last comes first on the next visit.</summary>
    static void UpdateOperateTime(ItemArchiveData data)
    {
        data.operateTime = Clock.LocalTime.Ticks;
        data.stringParam = data.operateTime.ToString(CultureInfo.InvariantCulture);
    }
}
