namespace Brambletown.Game;

/// <summary>
/// A flex that hangs from the ceiling, and is a lamp while it holds a <see cref="LampBulbItem"/>. "scriptParams" is its share
/// of light, the height of the model, and that of "DropDownPoint", from where a bulb falls that had to make room.
/// </summary>
[Saves(AttributeName.STATE, AlwaysState = true)]
public class LampBulbRopeItem : BaseItem
{
    float lightVal;
    LampBulbItem? lampBulb;
    Node? dropDownPoint;

    public bool isOpen => archiveData.state == 1;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        dropDownPoint = model?.Find("DropDownPoint");
        if (Params is not { Count: 3 } values) return;
        lightVal = values.Number(0);
        SetModelHeight(values.Number(1));
        dropDownPoint.SetLocalY(values.Number(2));
    }

    public override bool AttachItem(BaseItem? item, DepthType depthType, AttachType attachType, bool updatePosition, int attachTypeIndex)
    {
        if (!base.AttachItem(item, depthType, attachType, updatePosition, attachTypeIndex: -1)) return false;
        if (item is not LampBulbItem bulb) return true;
        lampBulb?.ReleaseFromParent();
        lampBulb = bulb;
        UpdateState();
        return true;
    }

    public override void ReleaseAttachItem(BaseItem item)
    {
        base.ReleaseAttachItem(item);
        if (item != lampBulb) return;
        lampBulb = null;
        UpdateState();
        if (!item.IsDestroy) item.DropDown((dropDownPoint ?? Node).Position.XY);
    }

    public void ChangeState(bool withSound)
    {
        archiveData.state = isOpen ? 0 : 1;
        UpdateState();
        if (withSound) Sound(itemData.clickSound, at: 1, or: AudioConst.LAMP_OPEN_CLOSE);
    }

    public void UpdateState()
    {
        lampBulb?.SetLightOn(isOpen);
        ReportLight(isOpen && lampBulb != null, lightVal);
    }

    public override void DestroySelf()
    {
        ReportLight(isLit: false);
        base.DestroySelf();
    }
}
