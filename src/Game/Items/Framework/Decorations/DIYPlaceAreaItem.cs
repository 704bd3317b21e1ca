/*
 * Picks one node of the item's model by its state, moves it to the layer of place areas and keeps
 * it, so that switching the item's colliders later reaches the colliders under that node too.
 */
namespace Brambletown.Game;

/// <summary>A wall or a floor of a house, which nobody sees or touches: decorations hang or lie on it.</summary>
[ScriptType(ItemScriptTypeConst.DIY_PLACE_AREA)]
public class DIYPlaceAreaItem : BaseItem
{
    Node? paTran;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        SetLayer(model?.Find(itemData.state switch
        {
            1 => HouseDIYConst.PA_ITEM_WALL,
            2 => HouseDIYConst.PA_ITEM_FLOOR,
            3 => HouseDIYConst.PA_ITEM_WALL_FRONT,
            4 => HouseDIYConst.PA_ITEM_SIDE_WALL,
            _ => HouseDIYConst.PA_ITEM_GROUND,
        }), LayerConst.HOUSE_DIY_PLACE_AREA);
    }

    public void SetLayer(Node? trans, int layer)
    {
        // Kept even when it is null: SetColliderEnabled then finds no area and leaves it at the
        // base's work.
        paTran = trans;
        if (trans == null) LogBadData("its drawing has no area for its state", text: " 配置错误！");
        else trans.Layer = layer;
    }

    public override void SetColliderEnabled(bool val)
    {
        base.SetColliderEnabled(val);
        // Colliders on hidden nodes are passed over and keep the state they had.
        foreach (var area in paTran?.GetComponentsInTree<Collider>(withHidden: false) ?? []) area.Enabled = val;
    }
}
