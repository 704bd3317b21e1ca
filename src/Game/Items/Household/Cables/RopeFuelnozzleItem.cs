namespace Brambletown.Game;

/// <summary>
/// A fuel pump's nozzle. Dragged or in a hand it asks its pump for its fuel, and hung up it closes that. "DragModel" is the fuel
/// that flows.
/// </summary>
[ScriptType(ItemScriptTypeConst.ROPE_FUELNOZZLE), Silent(Hook.DragSound), Needs("Model/DragModel")]
public class RopeFuelnozzleItem : LinkRopeItem
{
    Node dragModel = null!;
    IGasStation? gasStationItem;
    int gasType;

    public bool isOnHandorDrag { get; private set; }

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        dragModel = Child("DragModel");
        dragModel.Active = false;
    }

    public void InitGasStationItem(IGasStation station, int gasType) => (gasStationItem, this.gasType) = (station, gasType);

    /// <summary>For the pump, when it starts or stops. True if fuel flows now, which it does only from a nozzle in use.</summary>
    public bool OpenorCloseDragModel(bool open)
    {
        if (gasStationItem == null) return false;
        var flows = open && isOnHandorDrag;
        dragModel.SetObjectActive(flows);
        Hum(itemData.dragSound, flows);
        return flows;
    }

    public override void ResetState()
    {
        base.ResetState();
        CheckState();
    }

    /// <summary>The pump hears of the drag's end only when a hand or the dock takes the nozzle.</summary>
    protected override void OnDragChange()
    {
        if (isDrag) CheckState();
    }

    public override void OnAttachItemComplete(bool updatePosition)
    {
        base.OnAttachItemComplete(updatePosition);
        CheckState();
    }

    void CheckState()
    {
        isOnHandorDrag = IsInUse;
        if (isOnHandorDrag) gasStationItem?.SetSelectGasTypeAndOpen(gasType, refresh: true);
        else gasStationItem?.CloseGasStation(gasType);
    }

    /// <summary>It glides back twice as fast as other tools.</summary>
    public override void LateTick()
    {
        base.LateTick();
        UpdatePutBackAnim();
    }
}
