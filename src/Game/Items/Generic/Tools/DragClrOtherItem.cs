namespace Brambletown.Game;

/// <summary>A card or a ticket: dragged over a reader of its kind, it sets that off. <c>scriptParams</c> is its <see cref="ClrType"/>.</summary>
[ScriptType(ItemScriptTypeConst.DRAG_CLR_OTHER)]
public class DragClrOtherItem : BaseItem
{
    public enum ClrType { LiftRail, LiftPark, OrderMachine, TicketBarries, ReadCard }

    ClrType clrType;

    /// <summary>A terminal makes an item, which has to wait until all contacts of the frame are reported.</summary>
    BaseItem? waitItem;

    Remote Signal => clrType switch
    {
        ClrType.LiftPark => Remote.LiftParkCard,
        ClrType.OrderMachine => Remote.OrderMachineCard,
        ClrType.TicketBarries => Remote.TicketCard,
        ClrType.ReadCard => Remote.ReaderCard,
        _ => Remote.LiftRailCard,
    };

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        clrType = Params.Split('|').Choice<ClrType>(0, or: ClrType.LiftRail);
    }

    public override void OnItemTriggerEnter(ColliderData collData)
    {
        base.OnItemTriggerEnter(collData);
        if (clrType != ClrType.OrderMachine) Swipe(collData.item);
        else if (collData.item.IsScriptType(ItemScriptTypeConst.ORDER_MACHINE_EDC)) waitItem = collData.item;
    }

    public override void LateTick()
    {
        base.LateTick();
        if (waitItem.IsAlive()) Swipe(waitItem);
        waitItem = null;
    }

    void Swipe(BaseItem reader) => (reader as IRemoteTarget)?.OnRemote(new(Signal, this));
}
