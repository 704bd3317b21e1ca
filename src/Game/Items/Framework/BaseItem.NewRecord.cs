/*
 * Builds the record of a new thing from its row: first the fields that all kinds share, then, by
 * script type, those that only some kinds need. Numbers that the row holds as text are parsed on
 * the way, so a badly written row fails here, before there is a record. A kind without a case
 * keeps just the shared fields.
 */
using System.Globalization;
using static Brambletown.Game.ItemScriptTypeConst;

namespace Brambletown.Game;

public partial class BaseItem
{
    /// <summary>The record of a thing that is made in play. The scene gives it its index.</summary>
    /// <exception cref="FormatException">The row lacks a number that things of its kind begin with.</exception>
    public static ItemArchiveData CreateBasicData(ItemData row, int layer, float x, float y)
    {
        var data = new ItemArchiveData
        {
            itemData = row,
            layer = layer,
            x = x,
            y = y,
            dirX = row.dirX,
            forceStand = row.forceStand,
            state = row.state,
        };
        // General fields such as intParam1 and floatParam1 are filled from different sources for
        // different kinds, so read them only together with the script type.
        switch (row.scriptType)
        {
            case CHARACTER:
                TakeFace(data, row);
                (data.hairId, data.topsIconId, data.pantsId, data.shoesId, data.tattooId) = (row.hairId, row.topsIconId, row.pantsId, row.shoesId, row.tattooId);
                data.hairColor = row.hairColor;
                (data.mapX, data.mapY) = (x, y);
                break;
            case BABY:
                TakeFace(data, row);
                break;
            case PAINT_BOARD or PAINT_BRUSH_B:
                data.color = row.color;
                break;
            case CLOTHING:
                data.topsIconId = row.topsIconId;
                break;
            case PUSH_PULL_CABINET or PUSH_PULL_UP_AND_DOWN_CABINET:
                data.intParam2 = 1;
                break;
            case CAR:
                (data.bodyColor, data.color) = (row.bodyColor, row.color);
                // The row's state is now in the record three times, as state was set above.
                data.intParam1 = data.intParam2 = row.state;
                break;
            case CUP or TEST_TUBE or TEST_TUBE_B or POT:
                data.bodyColor = row.bodyColor;
                data.floatParam1 = FirstValue(row);
                break;
            case COLOURLESS_CUP:
                data.floatParam1 = FirstValue(row);
                break;
            case ANIMAL_B:
                // Keys and values are matched by position, and the last "i2" wins: with the keys
                // "a", "i2" the number is parmsVal[1]. Without that key intParam2 stays as it was.
                var at = row.parmsKey == null ? -1 : Array.LastIndexOf(row.parmsKey, "i2");
                if (at >= 0) data.intParam2 = JsonUtil.ParseInt(row.parmsVal![at]);
                break;
            case HAIR_MACHINE_B_A:
                data.hairColor = row.hairColor;
                break;
            case FACE_LIFT_MACHINE_B:
                (data.featureId, data.browId, data.eyeId, data.noseId, data.mouthId) = (6, 4, 2, 3, 8);
                break;
            case WATER_DISPENSER_C:
                data.bodyColor = row.bodyColor;
                break;
            case GAME_MACHINE_5_B or CABLE_CAR_B_CHAIR or CABLE_CAR_C_CHAIR or ORBIT_POINT:
                // Nothing stands in for a missing number here, unlike in FirstValue: an empty text
                // throws.
                data.floatParam1 = Number(row.scriptParams);
                break;
            case TUNING_MACHINE:
                (data.floatParam1, data.floatParam2) = (1, 0.5f);
                break;
            case GAME_MACHINE when row.scriptParams != "":
                data.intParam1 = JsonUtil.ParseInt(row.scriptParams);
                break;
            // Needs at least two values and ignores further ones. With fewer, no case matches and
            // both fields stay unset.
            case BARBELL_POLE when row.parmsVal is [var left, var right, ..]:
                (data.intParam1, data.intParam2) = (JsonUtil.ParseInt(left), JsonUtil.ParseInt(right));
                break;
        }
        return data;
    }

    static void TakeFace(ItemArchiveData data, ItemData row)
    {
        (data.headId, data.bodyId, data.topsId) = (row.headId, row.bodyId, row.topsId);
        (data.browId, data.eyeId, data.noseId, data.mouthId, data.featureId) = (row.browId, row.eyeId, row.noseId, row.mouthId, row.featureId);
        (data.bodyColor, data.browColor, data.eyeColor) = (row.bodyColor, row.browColor, row.eyeColor);
        (data.noseColor, data.mouthColor, data.featureColor) = (row.noseColor, row.mouthColor, row.featureColor);
    }

    /// <summary>
    /// Gives 0 if the list is null or empty, but throws if its first text is no number.
    /// </summary>
    static float FirstValue(ItemData row) => row.parmsVal is [var first, ..] ? Number(first) : 0;

    /// <summary>
    /// The invariant culture reads "0.5" as a half on devices that write a decimal comma too. The
    /// style allows no thousands separators, so "1,5" throws and doesn't become 15.
    /// </summary>
    static float Number(string text) => float.Parse(text, NumberStyles.Float, CultureInfo.InvariantCulture);
}
