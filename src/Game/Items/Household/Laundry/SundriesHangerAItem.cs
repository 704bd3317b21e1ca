namespace Brambletown.Game;

/// <summary>A peg for small things only. <c>scriptParams</c> is the greatest "width,height", where 0 is any. It takes no baby's suit.</summary>
[ScriptType(ItemScriptTypeConst.SUNDRIES_HANGER_A)]
public class SundriesHangerAItem : BaseItem
{
    float limitWidth, limitHeight;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        if (Params.Count == 2) (limitWidth, limitHeight) = (Params.Number(0), Params.Number(1));
    }

    public override bool CanAttatchItem(BaseItem? item) =>
        item != null && !item.IsScriptType(ItemScriptTypeConst.BABY_CLOTHING)
        && Fits(item.GetWidth(), limitWidth) && Fits(item.GetHeight(), limitHeight) && base.CanAttatchItem(item);

    static bool Fits(float size, float limit) => limit == 0 || size <= limit;
}
