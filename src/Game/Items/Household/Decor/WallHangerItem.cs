namespace Brambletown.Game;

/// <summary>
/// A board on the wall that takes any picture, and other things up to the width and height in its parameters (0 is no limit).
/// "HangerArea" is seen only while the house is being furnished.
/// </summary>
[ScriptType(ItemScriptTypeConst.WALL_HANGER)]
public class WallHangerItem : BaseItem
{
    Node? hangerArea;
    float limitWidth, limitHeight;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        hangerArea = model?.Find("HangerArea");
        hangerArea.SetObjectActive(false);
        if (Params.Count == 2) (limitWidth, limitHeight) = (Params.Number(0), Params.Number(1));
    }

    public override void IsDIYModel(bool val, bool resetPlaceResult)
    {
        hangerArea.SetObjectActive(val);
        base.IsDIYModel(val, resetPlaceResult);
    }

    public override bool CanAttatchItem(BaseItem? item) =>
        item != null && (item.itemData.placeType == PlaceTypeConst.WALL
            || Fits(item.GetWidth(), limitWidth) && Fits(item.GetHeight(), limitHeight) && base.CanAttatchItem(item));

    static bool Fits(float size, float limit) => limit == 0 || size <= limit;
}
