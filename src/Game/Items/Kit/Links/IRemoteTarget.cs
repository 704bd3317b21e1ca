namespace Brambletown.Game;

/// <summary>
/// An item that is worked from elsewhere: by a button, a switch, a rope, a bench, a card or a tool. It decides itself what a
/// call means, so no control knows the classes of its targets. The control plays its own sound, according to the answer.
/// </summary>
public interface IRemoteTarget
{
    RemoteAnswer OnRemote(RemoteCall call);
}

/// <summary>What a control asks of its target.</summary>
/// <param name="Signal">What has happened.</param>
/// <param name="From">Who calls.</param>
/// <param name="IsOn">A switch in its second position, an open handle, a bench with somebody on it.</param>
/// <param name="Index">Which of the target's effects a rope is for.</param>
/// <param name="Who">The first person on a bench.</param>
/// <param name="IsQuiet">The place is being restored, or somebody has left: the target makes no sound.</param>
public readonly record struct RemoteCall(Remote Signal, BaseItem From, bool IsOn = false, int Index = 0, BaseItem? Who = null, bool IsQuiet = false);

public enum Remote
{
    /// <summary>A push button was tapped.</summary>
    Press,

    /// <summary>A push button for one step up or down was tapped.</summary>
    Up, Down,

    /// <summary>A switch or a handle was tapped, and wants to take the position <see cref="RemoteCall.IsOn"/>.</summary>
    Switch,

    /// <summary>From the ResetState of a switch or a handle, with its saved position. The target may keep the caller.</summary>
    Link,

    /// <summary>The other way, to a switch or a handle that has linked itself: show this position, and call nobody.</summary>
    Follow,

    /// <summary>A rope was pulled.</summary>
    Pull,

    /// <summary>Who is on a bench may have changed.</summary>
    Occupy,

    /// <summary>A tool that is meant for this item has touched one of its slots.</summary>
    Tool,

    /// <summary>A card of that kind is dragged over the item.</summary>
    LiftRailCard, LiftParkCard, OrderMachineCard, TicketCard, ReaderCard,
}

public enum RemoteAnswer
{
    /// <summary>The call means nothing to this item.</summary>
    Ignored,

    /// <summary>Not now: it is moving, busy or cooling down.</summary>
    Refused,

    /// <summary>Done. A switch takes the position that it named.</summary>
    Done,

    /// <summary>Done. A switch takes this position, whichever it named.</summary>
    On, Off,
}
