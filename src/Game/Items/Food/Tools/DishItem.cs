namespace Brambletown.Game;

/// <summary>A plate that carries either food or another plate: plates are stacked only while they are empty.</summary>
[ScriptType(ItemScriptTypeConst.DISH)]
public class DishItem : BaseItem
{
    public override bool CanPlaceOnPlatform(BaseItem? item) =>
        base.CanPlaceOnPlatform(item) && (item is DishItem ? childItems.Count == 0 : !childItems.Exists(static child => child is DishItem));
}
