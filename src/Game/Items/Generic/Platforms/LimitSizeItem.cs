namespace Brambletown.Game;

/// <summary>A nook that takes only what fits. <c>scriptParams</c> is "width,height", with 0 for no limit.</summary>
[ScriptType(ItemScriptTypeConst.LIMIT_SIZE)]
public class LimitSizeItem : BaseItem
{
    float limitWidth, limitHeight;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        if (Params.Count == 2) (limitWidth, limitHeight) = (Params.Number(0), Params.Number(1));
    }

    public override bool CanAttatchItem(BaseItem? item) =>
        item != null && Fits(item.GetWidth(), limitWidth) && Fits(item.GetHeight(), limitHeight) && base.CanAttatchItem(item);

    static bool Fits(float size, float limit) => limit == 0 || size <= limit;
}
