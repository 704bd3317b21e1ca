using static Brambletown.Game.AttributeName;
using static Brambletown.Game.JsonField<Brambletown.Game.ItemArchiveData>;

namespace Brambletown.Game;

public sealed partial class ItemArchiveData
{
    /// <summary>All members of a record in the order in which they are written.</summary>
    internal static readonly JsonField<ItemArchiveData>[] fields =
    [
        Text(INDEX, r => ref r.index),
        Int(MAP_ID, r => ref r.mapId),
        Int(DIY_MAP_ID, r => ref r.diyMapId),
        // Whoever reads a record has looked up the row already.
        new(ID, (record, json) => json.WriteString(ID, record.itemData!.id), (_, _) => { }),
        Rounded(X, r => ref r.x),
        Rounded(Y, r => ref r.y),
        // A scene's layers are numbered by one byte.
        Int(LAYER, r => ref r.layer) with { Unpack = (record, json) => record.layer = (byte)JsonUtil.GetInt(json, LAYER) },
        Int(DIR_X, r => ref r.dirX),

        Rounded(FLOAT_VALUE, r => ref r.floatValue, format: "F2"),
        Rounded(FLOAT_Y, r => ref r.floatY, format: "F2"),
        Rounded(FLOAT_RANGE, r => ref r.floatRange, format: "F2"),
        Rounded(WATER_HEIGHT, r => ref r.waterHeight),

        Text(CREATE_PARENT_INDEX, r => ref r.createParentIndex),
        List(CREATE_INDEXS, r => ref r.createIndexs!, PackStringList, UnpackStringList) with
        {
            Unpack = (record, json) => record.createIndexs = UnpackStringList(JsonUtil.GetText(json, CREATE_INDEXS)) ?? [],
        },
        Bool(FORCE_STAND, r => ref r.forceStand),
        Bool(IS_DIY_PLACE_FAILURE, r => ref r.isDIYPlaceFailure),
        List(FRONT_NODES, r => ref r.frontNodes, PackNodeData, UnpackNodeData),
        List(AHEAD_NODES, r => ref r.aheadNodes, PackNodeData, UnpackNodeData),
        List(BEHIND_NODES, r => ref r.behindNodes, PackNodeData, UnpackNodeData),
        List(BACK_NODES, r => ref r.backNodes, PackNodeData, UnpackNodeData),
        Rounded(LOCAL_X, r => ref r.localX),
        Rounded(LOCAL_Y, r => ref r.localY),
        Int(LOAD_ORDER, r => ref r.loadOrder),

        Int(HEAD_ID, r => ref r.headId),
        Int(HAIR_ID, r => ref r.hairId),
        Int(BODY_ID, r => ref r.bodyId),
        Int(TOPS_ID, r => ref r.topsId),
        Int(TOPS_ICON_ID, r => ref r.topsIconId),
        Int(PANTS_ID, r => ref r.pantsId),
        Int(SHOES_ID, r => ref r.shoesId),
        Int(BROW_ID, r => ref r.browId),
        Int(EYE_ID, r => ref r.eyeId),
        Int(NOSE_ID, r => ref r.noseId),
        Int(MOUTH_ID, r => ref r.mouthId),
        Int(FEATURE_ID, r => ref r.featureId),
        Int(TATTOO_ID, r => ref r.tattooId),
        ColorExceptBlack(HAIR_COLOR, r => ref r.hairColor),
        ColorExceptBlack(BODY_COLOR, r => ref r.bodyColor),
        ColorExceptBlack(BROW_COLOR, r => ref r.browColor),
        ColorExceptBlack(EYE_COLOR, r => ref r.eyeColor),
        ColorExceptBlack(NOSE_COLOR, r => ref r.noseColor),
        ColorExceptBlack(MOUTH_COLOR, r => ref r.mouthColor),
        ColorExceptBlack(FEATURE_COLOR, r => ref r.featureColor),

        One(IS_CHANGE_FACE, r => ref r.isChangeFace),
        Int(CHANGE_BROW_ID, r => ref r.changeBrowId).If(r => ref r.isChangeFace),
        Int(CHANGE_EYE_ID, r => ref r.changeEyeId).If(r => ref r.isChangeFace),
        Int(CHANGE_NOSE_ID, r => ref r.changeNoseId).If(r => ref r.isChangeFace),
        Int(CHANGE_MOUTH_ID, r => ref r.changeMouthId).If(r => ref r.isChangeFace),
        Int(CHANGE_FEATURE_ID, r => ref r.changeFeatureId).If(r => ref r.isChangeFace),
        ColorExceptBlack(CHANGE_BROW_COLOR, r => ref r.changeBrowColor).If(r => ref r.isChangeFace),
        ColorExceptBlack(CHANGE_EYE_COLOR, r => ref r.changeEyeColor).If(r => ref r.isChangeFace),
        ColorExceptBlack(CHANGE_NOSE_COLOR, r => ref r.changeNoseColor).If(r => ref r.isChangeFace),
        ColorExceptBlack(CHANGE_MOUTH_COLOR, r => ref r.changeMouthColor).If(r => ref r.isChangeFace),
        ColorExceptBlack(CHANGE_FEATURE_COLOR, r => ref r.changeFeatureColor).If(r => ref r.isChangeFace),
        ColorExceptBlack(CHANGE_BODY_COLOR, r => ref r.changeBodyColor).If(r => ref r.isChangeFace),

        Int(STATE, r => ref r.state),
        Int(INT_PARAM_1, r => ref r.intParam1),
        Int(INT_PARAM_2, r => ref r.intParam2),
        Rounded(FLOAT_PARAM_1, r => ref r.floatParam1),
        Rounded(FLOAT_PARAM_2, r => ref r.floatParam2),
        Text(STRING_PARAM, r => ref r.stringParam),
        Rounded(MODEL_X, r => ref r.modelX),
        Rounded(MODEL_Y, r => ref r.modelY),
        ColorExceptBlack(COLOR, r => ref r.color),
        Rounded(MAP_X, r => ref r.mapX),
        Rounded(MAP_Y, r => ref r.mapY),

        One(RESET_PLACE, r => ref r.resetPlace),
        Rounded(PLACE_X, r => ref r.placeX).If(r => ref r.resetPlace),
        Rounded(PLACE_Y, r => ref r.placeY).If(r => ref r.resetPlace),
        Text(PUT_PARENT_ITEM_INDEX, r => ref r.putParentItemIndex),
        Enum(PUT_PARENT_ITEM_ATTACH_TYPE, r => ref r.putParentItemAttachType),
        Enum(PUT_PARENT_ITEM_DEPTH_TYPE, r => ref r.putParentItemDepthType),

        List(INT_LIST, r => ref r.intList, PackIntList, UnpackIntList),
        List(STRING_LIST, r => ref r.strList, PackStringList, UnpackStringList),
        List(PRELOAD_ITEM_ID_LIST, r => ref r.preloadItemIdList, PackStringList, UnpackStringList),
    ];
}
