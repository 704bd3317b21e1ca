namespace Brambletown.Game;

/// <summary>
/// The box of a spray gun. Its <c>scriptParams</c> are the ids of a hose and a gun: once both are in it, it ties the one to the
/// other and is the gun's dock.
/// </summary>
[ScriptType(ItemScriptTypeConst.ROPE_SPRAY_GUN_BOX)]
public class RopeSprayGunBoxItem : BaseItem
{
    string ropeId = "", sprayGunId = "";
    RopeItem? rope;
    RopeSprayGunItem? sprayGun;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        (ropeId, sprayGunId) = (Params.Text(0), Params.Text(1));
    }

    public override bool AttachItem(BaseItem? item, DepthType depthType, AttachType attachType, bool updatePosition, int attachTypeIndex)
    {
        if (!base.AttachItem(item, depthType, attachType, updatePosition, attachTypeIndex)) return false;
        if (item!.itemData.id == ropeId) rope = item as RopeItem;
        else if (item.itemData.id == sprayGunId) sprayGun = item as RopeSprayGunItem;
        if (!rope.IsAlive() || !sprayGun.IsAlive()) return true;
        rope.InitJoint(sprayGunId, sprayGun, RopeItem.UsualJoint);
        sprayGun.InitPlaceItem("", this);
        return true;
    }
}
