namespace Brambletown.Game;

/// <summary>A pet's bed: a pet sleeps while it lies there. If the parameters list ids, it takes only those.</summary>
[ScriptType(ItemScriptTypeConst.CHANGE_ANIMAL_STATE)]
public class ChangeAnimalStateItem : BaseItem
{
    string[] ids = [];

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        ids = Params.Texts();
    }

    public override bool CanPlaceItem(BaseItem? item) => ids.Length == 0 ? base.CanPlaceItem(item) : item != null && ids.Contains(item.itemData.id);

    public override bool AttachItem(BaseItem? item, DepthType depthType, AttachType attachType, bool updatePosition, int attachTypeIndex)
    {
        if (!base.AttachItem(item, depthType, attachType, updatePosition, attachTypeIndex: -1)) return false;
        (item as PetItem)?.SetAsleep(true);
        return true;
    }

    public override void ReleaseAttachItem(BaseItem item)
    {
        base.ReleaseAttachItem(item);
        (item as PetItem)?.SetAsleep(false);
    }
}
