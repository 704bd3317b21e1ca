using System.Collections.Concurrent;
using static Brambletown.Game.ItemScriptTypeConst;

namespace Brambletown.Game;

// Which members a behaviour gets back. Whatever no line names is read for everybody; whatever a line names is dropped for all
// script types that it doesn't name: their behaviours expect to begin anew there. What a class names in [Saves] is read too.
public static partial class AttributeName
{
    static readonly string[] face = [BROW_ID, EYE_ID, NOSE_ID, MOUTH_ID, FEATURE_ID];
    static readonly string[] faceColors = [BROW_COLOR, EYE_COLOR, NOSE_COLOR, MOUTH_COLOR, FEATURE_COLOR];
    static readonly string[] changedFace =
    [
        IS_CHANGE_FACE, CHANGE_BROW_ID, CHANGE_EYE_ID, CHANGE_NOSE_ID, CHANGE_MOUTH_ID, CHANGE_FEATURE_ID, CHANGE_BODY_COLOR,
        CHANGE_BROW_COLOR, CHANGE_EYE_COLOR, CHANGE_NOSE_COLOR, CHANGE_MOUTH_COLOR, CHANGE_FEATURE_COLOR,
    ];

    static readonly (int[] ScriptTypes, string[] Keys)[] furtherKeys =
    [
        ([CHARACTER],
        [
            STRING_PARAM, HEAD_ID, HAIR_ID, BODY_ID, TOPS_ID, TOPS_ICON_ID, PANTS_ID, SHOES_ID, .. face, TATTOO_ID, HAIR_COLOR,
            BODY_COLOR, .. faceColors, .. changedFace, COLOR, MAP_X, MAP_Y, INT_PARAM_1,
        ]),
        ([BABY], [INT_PARAM_1, HEAD_ID, TOPS_ID, BODY_ID, .. face, TATTOO_ID, BODY_COLOR, COLOR, .. faceColors, .. changedFace]),
        ([CHARACTER_DRESSING], [TOPS_ID, TOPS_ICON_ID, PANTS_ID, SHOES_ID]),
        ([FACE_LIFT_MACHINE], [INT_PARAM_1, .. face, .. faceColors, TATTOO_ID, BODY_COLOR, STRING_PARAM]),
        ([FACE_LIFT_MACHINE_B], face),
        ([HAIR_MACHINE_B_A], [HAIR_COLOR]),
        ([CLOTHING], [TOPS_ICON_ID]),
        ([PAINT_BOARD, PAINT_BOARD_B, PAINT_BRUSH_B], [COLOR]),
        ([FOOD, WATER_DISPENSER_C, JUICER_C, JUICER_E], [BODY_COLOR]),
        ([CAR], [INT_PARAM_1, INT_PARAM_2, FLOAT_PARAM_1, BODY_COLOR, COLOR]),
        ([CUP, TEST_TUBE, FOOD_CUP, JUICER_D, POT], [FLOAT_PARAM_1, BODY_COLOR]),
        ([TEST_TUBE_B], [INT_PARAM_1, FLOAT_PARAM_1, BODY_COLOR]),
        ([
            CLOTHING_MACHINE, FAN, CLICK_ROTATE_A, TELESCOPE, CABLE_CAR, ISLAND_DOOR, DINOSAUR_SKULL, TV_C, PROJECTOR,
            COUNTDOWN_TIMER_B, GAME_MACHINE_1, GAME_MACHINE_4_A, GAME_MACHINE_5_A, GAME_MACHINE_6_A, KITE, MULTIPLE_TIMER,
            SPEED_COUNTER, COUNTDOWN_TIMER_C, GAME_MACHINE, CD_A, LAMP_F, TEXT_SCROLL, DOUBLE_FAUCET, DOUBLE_FAUCET_C,
            DOUBLE_FAUCET_D, RUNNING_SIMULATOR, FAN_C,
        ], [INT_PARAM_1]),
        ([
            PUSH_PULL_CABINET, ROTATE, IMAGE_DATA, ANIMAL_B, TREASURE_B, CAMERA_E, ROTATE_LAMP, SCORE_INDICATOR, BARBELL_POLE,
            PUSH_PULL_UP_AND_DOWN_CABINET, IMAGE_DATA_B,
        ], [INT_PARAM_1, INT_PARAM_2]),
        ([DRAG_HORIZONTAL_MOVE_B, WEIGHTLIFTING_MACHINE, GAME_MACHINE_3_A, GAME_MACHINE_7_A, GAME_MACHINE10_A], [INT_PARAM_1, FLOAT_PARAM_1]),
        ([MULTIPLE_SCREEN], [INT_PARAM_1, INT_PARAM_2, INT_LIST]),
        ([
            COLOURLESS_CUP, INFUSION_BAG, THERMOMETER_B, VIDICON, COTTON_CANDY, DRAG_MOVE, SLIDE_PROJECTOR, GAME_MACHINE_5_B,
            CABLE_CAR_B_CHAIR, CABLE_CAR_C_CHAIR, CABLE_CAR_D_CHAIR, ORBIT_POINT, SAFETY_BELT, TIMING_HAT, LOOP_LOCAL_MOVE_A,
            PASS_GAME_MACHINE_B, PASS_GAME_MACHINE_C, SPEAKER_E, BURN_BOX_C, FLOAT_B,
        ], [FLOAT_PARAM_1]),
        ([TUNING_MACHINE, MOVABLE_PLATFORM], [FLOAT_PARAM_1, FLOAT_PARAM_2]),
        ([SLIDING_DOOR], [MODEL_X]),
        ([WATER_PIPE, SCANNER, SCANNER_DISPLAYER, CURTAIN_B, HEIGHT_MACHINE, OPERATION_MACHINE], [MODEL_X, MODEL_Y]),
        ([
            DEFIBRILLATORITEM, ROPE, BREATHING_MACHINE, STETHOSCOPE, LINK_ROPE, INFUSION_BRACELET, ITEM_CREATOR_C, STOP_BOARD,
            PAINT_BOARD_TOOl, PRINTING_MACHINE_B, LIFT_PARK_CONTROL, BOWLING_MASTER, BOWLING_SCOREBOARD_ITEM, ASSEMBLE_DOLL,
            B_MACHINE, ROPE_HAIR_DRYER, ROPE_SPRAY_GUN, ROPE_FUELNOZZLE, EV_CHARGING_PILE, ROPE_SHAKE,
        ], [STRING_PARAM]),
        ([ITEM_RESET], [STRING_PARAM, PRELOAD_ITEM_ID_LIST]),
        ([QUEUING_MACHINE, ELEMENT_CREATOR, MASK_MAKER, COMPONENT_MASK], [INT_LIST]),
        ([TICKET_MACHINE], [STRING_LIST]),
    ];

    static readonly HashSet<string> specialKeys = [.. furtherKeys.SelectMany(line => line.Keys)];

    /// <summary>Filled as script types are met, by all the threads that write a save.</summary>
    static readonly ConcurrentDictionary<int, JsonField<ItemArchiveData>[]> fieldsByScriptType = [];

    /// <summary>The members that things of a kind keep.</summary>
    internal static JsonField<ItemArchiveData>[] FieldsOf(ItemData row) => fieldsByScriptType.GetOrAdd(row.scriptType, CollectFields);

    static JsonField<ItemArchiveData>[] CollectFields(int scriptType)
    {
        var lines = furtherKeys.Where(line => line.ScriptTypes.Contains(scriptType));
        HashSet<string> keys = [.. lines.SelectMany(line => line.Keys), .. ItemTraits.Of(scriptType).SavedKeys];
        return [.. ItemArchiveData.fields.Where(field => !specialKeys.Contains(field.Key) || keys.Contains(field.Key))];
    }
}
