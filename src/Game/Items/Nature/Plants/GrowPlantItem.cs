namespace Brambletown.Game;

/// <summary>A seed or a seedling. Watered in a pot or a mound, it turns into the first of its <c>changeIds</c>.</summary>
[ScriptType(ItemScriptTypeConst.GROW_PLANT)]
public class GrowPlantItem : BaseItem, IGrowingPlant
{
    public virtual bool CanGrowUp() => itemData.changeIds is [_, ..] && parentItem is FlowerpotItem or MoundItem;

    public virtual BaseItem? GrowUp() =>
        itemData.changeIds is [var grown, ..] ? ChangeInPlace(grown, smokeHeight: 0.6f, gap: 0.001, updatePosition: true) : null;
}
