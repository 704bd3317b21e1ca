namespace Brambletown.Game;

/// <summary>
/// A reader on a ticket gate: it beeps for a ticket that is dragged over it, and opens a passage. That is the left one if its
/// <c>scriptParams</c> is "l", and otherwise the right one.
/// </summary>
[ScriptType(ItemScriptTypeConst.TICKET_BARRIERS_CARD_READER)]
public class TicketBarriersCardReaderItem : BaseItem, IRemoteTarget
{
    public RemoteAnswer OnRemote(RemoteCall call)
    {
        if (call.Signal != Remote.TicketCard) return RemoteAnswer.Ignored;
        ReaderCard(itemData.scriptParams);
        return RemoteAnswer.Done;
    }

    public void ReaderCard(string dir)
    {
        Sound(AudioConst.DI);
        (parentItem as TicketBarriersItem)?.PlayAnimation(left: dir == "l");
    }
}
