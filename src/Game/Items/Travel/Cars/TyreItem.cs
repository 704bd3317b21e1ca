namespace Brambletown.Game;

/// <summary>
/// A loose tyre: let go over a wheel of a car of its family, it takes that one's place. The row's <c>state</c> is its id, and
/// <c>scriptParams</c> its family.
/// </summary>
[ScriptType(ItemScriptTypeConst.TYRE)]
public class TyreItem : BaseItem
{
    string prefix = "";

    /// <summary>What the sprites of a car's or a tyre's family begin with.</summary>
    public static string PrefixOf(ItemData row) => row.scriptParams == "" ? "tyre_" : row.scriptParams;

    public string GetPrefix() => prefix;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        prefix = PrefixOf(itemData);
        if (model?.GetComponent<SpriteAssets>()?.GetSprite(prefix + itemData.state) is { } sprite) model.GetComponent<SpriteRenderer>()?.Sprite = sprite;
    }

    public override void CheckColls()
    {
        if (Fit()) BeUsedUp();
        else base.CheckColls();
    }

    bool Fit()
    {
        foreach (var part in itemCompColls)
            if (part.trigger is { type: ItemComponentTrigger.Type.LeftTyre or ItemComponentTrigger.Type.RightTyre, owner: CarItem car } hub && car.CanChange(this))
                return car.ChangeTyre(isLeft: hub.type == ItemComponentTrigger.Type.LeftTyre, itemData.state);
        return false;
    }
}
