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
        var data = archiveData;
        (data.headId, data.bodyId, data.topsId) = (head?.headId ?? 0, body?.bodyId ?? 0, GetTopsId());
        (data.browId, data.eyeId, data.noseId, data.mouthId) = (GetBrowId(), GetEyeId(), GetNoseId(), GetMouthId());
        (data.featureId, data.tattooId, data.intParam1) = (GetFeatureId(), GetTattooId(), fingernailId);
        (data.bodyColor, data.color, data.browColor, data.eyeColor) = (bodyColor, headColor, GetBrowColor(), GetEyeColor());
        (data.noseColor, data.mouthColor, data.featureColor) = (GetNoseColor(), GetMouthColor(), GetFeatureColor());
        PackDetialData(json);
        PackOwnData(data, json);
    }

    /// <summary>What babies don't have.</summary>
    public virtual void PackDetialData(JsonObject json)
    {
        var data = archiveData;
        (data.hairId, data.hairColor) = (GetHairId(), GetHairColor());
        (data.topsIconId, data.pantsId, data.shoesId) = (GetTopsIconId(), GetPantsId(), GetShoesId());
        data.stringParam = data.operateTime.ToString(CultureInfo.InvariantCulture);
        if (data.mapId == Scene.Instance.GetMapId() || IsInArchiveContainer(data))
            (data.mapX, data.mapY) = (RestingPosition.X, RestingPosition.Y);
        else if (data.mapId != 0 && data.resetPlace)
        {
            // They are to find their seat again when their own place is opened.
            json[RESET_PLACE] = 1;
            PackArchiveData(json, PLACE_X, data.placeX);
            PackArchiveData(json, PLACE_Y, data.placeY);
        }
    }

    /// <summary>Somebody in a thing that travels, which is here at present.</summary>
    public static bool IsInArchiveContainer(ItemArchiveData itemArchiveData)
    {
        foreach (var container in SceneModel.Instance.archiveContainerData)
            if (container.isSceneExist && container.mapId == itemArchiveData.mapId) return true;
        return false;
    }

    /// <summary>Nobody is put into a box, nor anything with somebody on it.</summary>
    public override bool CanPack() => false;
}
