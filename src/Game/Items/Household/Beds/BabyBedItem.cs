namespace Brambletown.Game;

/// <summary>A small bed, for one at a time. With "OnlyBaby" nothing else can be put in, and with "ChildLie" no grown-up lies down.</summary>
[ScriptType(ItemScriptTypeConst.BABY_BED)]
public class BabyBedItem : BaseItem
{
    bool isOnlyBaby, isChildLie;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        (isOnlyBaby, isChildLie) = (Params.Has("OnlyBaby"), Params.Has("ChildLie"));
    }

    public override bool CanLie(BaseItem item) => IsNull() && (!isChildLie || item.IsChild()) && base.CanLie(item);

    public override bool CanPlaceOnPoint(BaseItem item) => HasRoomFor(item) && base.CanPlaceOnPoint(item);

    public override bool CanPlaceOnPlatform(BaseItem? item) => HasRoomFor(item) && base.CanPlaceOnPlatform(item);

    bool HasRoomFor(BaseItem? item) => IsNull() && (!isOnlyBaby || item?.IsScriptType(ItemScriptTypeConst.BABY) == true);
}
