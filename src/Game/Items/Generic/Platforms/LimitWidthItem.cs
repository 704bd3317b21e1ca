namespace Brambletown.Game;

/// <summary>A platform that takes nothing wider than the area of its first "Platform".</summary>
[ScriptType(ItemScriptTypeConst.LIMIT_WIDTH)]
public class LimitWidthItem : BaseItem
{
    float limitWidth;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        limitWidth = platforms?[0].GetComponent<BoxCollider>()?.Size.X ?? 0;
    }

    public override bool CanAttatchItem(BaseItem? item) => item?.GetWidth() <= limitWidth && base.CanAttatchItem(item);
}
