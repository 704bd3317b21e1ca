namespace Brambletown.Game;

/// <summary>
/// A seat astride that nobody mounts while it stands where people can't. With "front" in "scriptParams" the rider stays wholly before it.
/// </summary>
public abstract class SaddleItem : AstrideItem
{
    protected bool isNeedFront;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        isNeedFront = Params.Has("front");
    }

    protected virtual bool Refuses(BaseItem? item) => item?.IsScriptType(ItemScriptTypeConst.CHARACTER) == true && !ParentCanPlaceCharacter();

    public override bool CanSit(BaseItem item) => !Refuses(item) && base.CanSit(item);

    public override bool CanAttatchItem(BaseItem? item) => !Refuses(item) && base.CanAttatchItem(item);
}
