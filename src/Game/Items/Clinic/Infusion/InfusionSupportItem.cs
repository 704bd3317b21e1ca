namespace Brambletown.Game;

/// <summary>
/// A stand with a bag for the drip, whose bracelet its <c>scriptParams</c> name. Another bag that is let go at the "Pipe" takes
/// the place of the one that hangs there, which falls from the height of the "DropPoint".
/// </summary>
[ScriptType(ItemScriptTypeConst.INFUSION_SUPPORT), Needs("Model/Pipe", "Model/DropPoint")]
public class InfusionSupportItem : BaseItem
{
    Node dropPoint = null!;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        dropPoint = Child("DropPoint");
        ItemComponentTrigger.AddTo(Child("Pipe"), this, ItemComponentTrigger.Type.InfusionBagBox);
    }

    public InfusionBagItem? GetInfusionBag()
    {
        foreach (var child in childItems)
            if (child is InfusionBagItem bag) return bag;
        return null;
    }

    public void MinusBagFill(float amount) => GetInfusionBag()?.MinusFillAmount(amount);

    /// <summary>False if it can't hang here; the old one has fallen by then.</summary>
    public bool ChangeInfusionBag(InfusionBagItem item)
    {
        if (GetInfusionBag() is { } old)
        {
            ReleaseAttachItem(old);
            old.DropDown(old.GetPosition().XY with { Y = dropPoint.Position.Y }, isChosen: false);
        }
        if (!AttachItem(item, DepthType.Front, AttachType.PlacePoint, updatePosition: true, attachTypeIndex: -1)) return false;
        Bang(item.GetPosition(), up: 0.4f);
        return true;
    }

    /// <summary>A bag that hangs here can only be replaced.</summary>
    public override bool AttachItem(BaseItem? item, DepthType depthType, AttachType attachType, bool updatePosition, int attachTypeIndex)
    {
        if (!base.AttachItem(item, depthType, attachType, updatePosition, attachTypeIndex: -1)) return false;
        if (item is InfusionBagItem) Hang(item, true);
        return true;
    }

    public override void ReleaseAttachItem(BaseItem item)
    {
        base.ReleaseAttachItem(item);
        if (item is InfusionBagItem) Hang(item, false);
    }

    static void Hang(BaseItem bag, bool on)
    {
        bag.SetAllCollidersEnabled(!on);
        bag.IsHoisted = on;
    }

    public override void SetChildsColliderEnabled(bool val)
    {
        foreach (var child in childItems)
            if (child is not InfusionBagItem) child.SetAllCollidersEnabled(val);
    }

    public override void SetLayer(int layer, int mapId)
    {
        base.SetLayer(layer, mapId);
        Partner<InfusionBraceletItem>(itemData.scriptParams)?.SetCanAttach(!InStorageBox());
    }
}
