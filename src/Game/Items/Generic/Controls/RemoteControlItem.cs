namespace Brambletown.Game;

/// <summary>What works another item of the place from afar. Its scriptParams are the kind of target, by number, and the target's id.</summary>
public abstract class RemoteControlItem : BaseItem
{
    /// <summary>Empty if the row is bad, and then nothing is ever sent.</summary>
    protected string itemId = "";

    protected bool IsConfigured => itemId != "";

    /// <summary>Reads <see cref="itemId"/>, in Init.</summary>
    /// <param name="mayHaveMore">Whether further values may follow the id.</param>
    /// <returns>The kind of target; 0 for a bad row.</returns>
    protected int ReadTarget(bool mayHaveMore = false)
    {
        var kind = Params.Count == 2 || mayHaveMore && Params.Count > 2 ? Params.Int(0) : 0;
        if (kind != 0) itemId = Params.Text(1);
        else LogBadData("scriptParams should be the kind of target and its id");
        return kind;
    }

    /// <summary>Null if the target is missing, or isn't one for this control.</summary>
    protected RemoteAnswer? Send(string id, RemoteCall call)
    {
        var answer = Partner<IRemoteTarget>(id)?.OnRemote(call);
        if (answer != RemoteAnswer.Ignored) return answer;
        LogBadData($"the partner {id} can't be worked by it");
        return null;
    }

    protected static bool IsDone(RemoteAnswer? answer) => answer is not (null or RemoteAnswer.Refused);
}
