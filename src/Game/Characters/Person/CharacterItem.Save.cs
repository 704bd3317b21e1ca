/*
 * Writes a character into the JSON of a save. PackData lets the base class write first, then adds
 * the present look, the changed face if there is one, and through PackDetialData hair, clothes and
 * the place on a map. The look comes from the character as it is now, while the changed face and
 * the data of a map that isn't here are carried over from archiveData.
 */
using System.Globalization;
using System.Text.Json.Nodes;
using static Brambletown.Game.AttributeName;

namespace Brambletown.Game;

// What of somebody is saved: how they look and what they wear, but neither pose nor expression.
public partial class CharacterItem
{
    public override void PackData(JsonObject json)
    {
        base.PackData(json);
        // With no head or body the id is saved as 0, as GetHairId does for missing hair.
        PackArchiveData(json, HEAD_ID, head?.headId ?? 0);
        PackArchiveData(json, BODY_ID, body?.bodyId ?? 0);
        PackArchiveData(json, TOPS_ID, this.GetTopsId());
        PackArchiveData(json, BROW_ID, GetBrowId());
        PackArchiveData(json, EYE_ID, GetEyeId());
        PackArchiveData(json, NOSE_ID, GetNoseId());
        PackArchiveData(json, MOUTH_ID, GetMouthId());
        PackArchiveData(json, FEATURE_ID, GetFeatureId());
        PackArchiveData(json, TATTOO_ID, GetTattooId());
        PackArchiveData(json, BODY_COLOR, bodyColor);
        PackArchiveData(json, BROW_COLOR, GetBrowColor());
        PackArchiveData(json, EYE_COLOR, GetEyeColor());
        PackArchiveData(json, NOSE_COLOR, GetNoseColor());
        PackArchiveData(json, MOUTH_COLOR, GetMouthColor());
        PackArchiveData(json, FEATURE_COLOR, GetFeatureColor());
        PackArchiveData(json, INT_PARAM_1, fingernailId);
        PackArchiveData(json, COLOR, headColor);
        // These go under keys of their own, beside the ordinary face values above, so neither set
        // overwrites the other.
        if (archiveData.isChangeFace) PackChangedFace(json);
        PackDetialData(json);
    }

    void PackChangedFace(JsonObject json)
    {
        var data = archiveData;
        PackArchiveData(json, IS_CHANGE_FACE, 1);
        PackArchiveData(json, CHANGE_BROW_ID, data.changeBrowId);
        PackArchiveData(json, CHANGE_EYE_ID, data.changeEyeId);
        PackArchiveData(json, CHANGE_NOSE_ID, data.changeNoseId);
        PackArchiveData(json, CHANGE_MOUTH_ID, data.changeMouthId);
        PackArchiveData(json, CHANGE_FEATURE_ID, data.changeFeatureId);
        PackArchiveData(json, CHANGE_BROW_COLOR, data.changeBrowColor);
        PackArchiveData(json, CHANGE_EYE_COLOR, data.changeEyeColor);
        PackArchiveData(json, CHANGE_NOSE_COLOR, data.changeNoseColor);
        PackArchiveData(json, CHANGE_MOUTH_COLOR, data.changeMouthColor);
        PackArchiveData(json, CHANGE_FEATURE_COLOR, data.changeFeatureColor);
        PackArchiveData(json, CHANGE_BODY_COLOR, data.changeBodyColor);
    }

    /// <summary>What babies don't have.</summary>
    public virtual void PackDetialData(JsonObject json)
    {
        PackArchiveData(json, HAIR_ID, GetHairId());
        PackArchiveData(json, HAIR_COLOR, GetHairColor());
        PackArchiveData(json, TOPS_ICON_ID, this.GetTopsIconId());
        PackArchiveData(json, PANTS_ID, this.GetPantsId());
        PackArchiveData(json, SHOES_ID, this.GetShoesId());
        // The invariant culture keeps the text independent of the device's language settings.
        PackArchiveData(json, STRING_PARAM, archiveData.operateTime.ToString(CultureInfo.InvariantCulture));
        if (archiveData.mapId != 0) PackMapPlace(json);
    }

    void PackMapPlace(JsonObject json)
    {
        var data = archiveData;
        var isHere = data.mapId == Scene.Instance.GetMapId() || IsInArchiveContainer(data);
        // With mapId 3 and map 3 open, the present RestingPosition is saved. With map 5 open and
        // no container of mapId 3 in the scene, the old mapX and mapY are written back, as a
        // position in this scene says nothing about map 3.
        var place = isHere ? RestingPosition : new(data.mapX, data.mapY);
        PackArchiveData(json, MAP_X, place.X);
        PackArchiveData(json, MAP_Y, place.Y);
        // For somebody who is here the present place is enough, so the seat to return to is left
        // out. For somebody elsewhere it is carried over, but only if resetPlace is set.
        if (isHere || !data.resetPlace) return;
        // They are to find their seat again when their own place is opened.
        json[RESET_PLACE] = 1;
        PackArchiveData(json, PLACE_X, data.placeX);
        PackArchiveData(json, PLACE_Y, data.placeY);
    }

    /// <summary>Somebody in a thing that travels, which is here at present.</summary>
    public static bool IsInArchiveContainer(ItemArchiveData itemArchiveData)
    {
        // Both must hold: a container with the right mapId that isn't in the scene doesn't count.
        foreach (var container in SceneModel.Instance.archiveContainerData)
            if (container.isSceneExist && container.mapId == itemArchiveData.mapId) return true;
        return false;
    }

    /// <summary>Nobody is put into a box, nor anything with somebody on it.</summary>
    public override bool CanPack() => false;
}
