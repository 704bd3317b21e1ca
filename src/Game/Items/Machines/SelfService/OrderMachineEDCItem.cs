namespace Brambletown.Game;

/// <summary>The card terminal of an ordering screen: a card that is held to it pays for a dish, and the terminal goes until the next order.</summary>
[ScriptType(ItemScriptTypeConst.ORDER_MACHINE_EDC)]
public class OrderMachineEDCItem : SelfServiceItem, IRemoteTarget
{
    public OrderMachineItem? orderMachineItem;

    public RemoteAnswer OnRemote(RemoteCall call)
    {
        if (call.Signal != Remote.OrderMachineCard) return RemoteAnswer.Ignored;
        CreateItem();
        return RemoteAnswer.Done;
    }

    public void CreateItem()
    {
        SetVisible(false);
        if (orderMachineItem.IsAlive()) orderMachineItem.ResetSelImg();
        Sound(Serve() ? AudioConst.DI : AudioConst.ERROR);
    }
}
