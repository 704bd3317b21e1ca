/*
 * Holds one switch in archiveData.state and makes a glow component follow it. Init builds the
 * component and restores the state. Later a remote press flips it through ChangeState and
 * SetState.
 */
namespace Brambletown.Game;

/// <summary>A button elsewhere lets the node that "scriptParams" names glow and pulse, or fade. A tap doesn't switch it.</summary>
[ScriptType(ItemScriptTypeConst.ALPHA_ANIM), Saves(AttributeName.STATE)]
public class AlphaAnimItem : BaseItem, IRemoteTarget
{
    public enum State { Close, Open }

    const float Speed = 0.3f, LowestAlpha = 0.3f, HighestAlpha = 0.9f;

    AlphaAnimObjectB anim = null!;

    /// <summary>
    /// A saved value other than 1 counts as Close, and the SetState in Init writes it back as 0.
    /// </summary>
    public State state => archiveData.state == (int)State.Open ? State.Open : State.Close;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        var glow = Child(Params.Text(or: "Glow"));
        anim = glow.AddComponent<AlphaAnimObjectB>();
        anim.Init(glow, Speed, LowestAlpha, HighestAlpha);
        // Comes last because SetState plays or stops anim at once.
        SetState(state);
    }

    public void SetState(State val)
    {
        archiveData.state = (int)val;
        if (val == State.Open) anim.Play();
        else anim.Stop();
    }

    public void ChangeState() => SetState(state == State.Open ? State.Close : State.Open);

    public RemoteAnswer OnRemote(RemoteCall call)
    {
        if (call.Signal != Remote.Press) return RemoteAnswer.Ignored;
        ChangeState();
        return RemoteAnswer.Done;
    }
}
