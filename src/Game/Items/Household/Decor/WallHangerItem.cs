namespace Brambletown.Game;

/// <summary>
/// A board on the wall that takes any picture, and other things up to the width and height in its parameters (0 is no limit).
/// "HangerArea" is seen only while the house is being furnished.
/// </summary>
[ScriptType(ItemScriptTypeConst.WALL_HANGER)]
public class WallHangerItem : LimitSizeItem
{
    Node? hangerArea;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        hangerArea = model?.Find("HangerArea");
        hangerArea.SetObjectActive(false);
    }

    public override void IsDIYModel(bool val, bool resetPlaceResult)
    {
        hangerArea.SetObjectActive(val);
        base.IsDIYModel(val, resetPlaceResult);
    }

    public override bool CanAttatchItem(BaseItem? item) => item?.itemData.placeType == PlaceTypeConst.WALL || base.CanAttatchItem(item);
}
