using System.Collections.Concurrent;
using static Brambletown.Game.ItemScriptTypeConst;

namespace Brambletown.Game;

// Which members a behaviour gets back. Most are read for everybody; of those below only what its class names in [Saves] or
// [ReadsBack]. For the others it begins anew there.
public static partial class AttributeName
{
    /// <summary>They mean something else to each behaviour, or nothing.</summary>
    static readonly HashSet<string> ownKeys =
    [
        STRING_PARAM, INT_PARAM_1, INT_PARAM_2, FLOAT_PARAM_1, FLOAT_PARAM_2, INT_LIST, STRING_LIST, PRELOAD_ITEM_ID_LIST, MODEL_X, MODEL_Y,
        MAP_X, MAP_Y, HEAD_ID, HAIR_ID, BODY_ID, TOPS_ID, TOPS_ICON_ID, PANTS_ID, SHOES_ID, BROW_ID, EYE_ID, NOSE_ID, MOUTH_ID, FEATURE_ID,
        TATTOO_ID, COLOR, HAIR_COLOR, BODY_COLOR, BROW_COLOR, EYE_COLOR, NOSE_COLOR, MOUTH_COLOR, FEATURE_COLOR, IS_CHANGE_FACE, CHANGE_BROW_ID,
        CHANGE_EYE_ID, CHANGE_NOSE_ID, CHANGE_MOUTH_ID, CHANGE_FEATURE_ID, CHANGE_BODY_COLOR, CHANGE_BROW_COLOR, CHANGE_EYE_COLOR,
        CHANGE_NOSE_COLOR, CHANGE_MOUTH_COLOR, CHANGE_FEATURE_COLOR,
    ];

    /// <summary>Script types that select no class, and so have none to ask.</summary>
    static readonly (int[] ScriptTypes, string[] Keys)[] withoutClass =
    [
        ([FACE_LIFT_MACHINE_B], [BROW_ID, EYE_ID, NOSE_ID, MOUTH_ID, FEATURE_ID]),
        ([HAIR_MACHINE_B_A], [HAIR_COLOR]),
        ([CLOTHING_MACHINE, TELESCOPE, ISLAND_DOOR, PROJECTOR], [INT_PARAM_1]),
        ([CAMERA_E], [INT_PARAM_1, INT_PARAM_2]),
        ([DRAG_HORIZONTAL_MOVE_B, WEIGHTLIFTING_MACHINE], [INT_PARAM_1, FLOAT_PARAM_1]),
        ([SLIDE_PROJECTOR], [FLOAT_PARAM_1]),
        ([SLIDING_DOOR], [MODEL_X]),
        ([WATER_PIPE, SCANNER_DISPLAYER, CURTAIN_B, HEIGHT_MACHINE, OPERATION_MACHINE], [MODEL_X, MODEL_Y]),
        ([ELEMENT_CREATOR, MASK_MAKER, COMPONENT_MASK], [INT_LIST]),
    ];

    /// <summary>Filled as script types are met, by all the threads that write a save.</summary>
    static readonly ConcurrentDictionary<int, JsonField<ItemArchiveData>[]> fieldsByScriptType = [];

    /// <summary>The members that things of a kind keep.</summary>
    internal static JsonField<ItemArchiveData>[] FieldsOf(ItemData row) => fieldsByScriptType.GetOrAdd(row.scriptType, CollectFields);

    static JsonField<ItemArchiveData>[] CollectFields(int scriptType)
    {
        var traits = ItemTraits.Of(scriptType);
        HashSet<string> keys =
        [
            .. traits.SavedKeys, .. traits.ReadKeys, .. withoutClass.Where(line => line.ScriptTypes.Contains(scriptType)).SelectMany(line => line.Keys),
        ];
        return [.. ItemArchiveData.fields.Where(field => !ownKeys.Contains(field.Key) || keys.Contains(field.Key))];
    }
}
