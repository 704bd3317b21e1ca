namespace Brambletown.Game;

/// <summary>
/// A dial that turns a <see cref="ParticleNumItem"/> up and down: "0|spout|1,2,3", of which the first piece isn't read. The spout
/// takes the rate with the same index. Remote buttons step it too, but stop at its ends.
/// </summary>
[ScriptType(ItemScriptTypeConst.CLICK_NUM_CHANGER_B)]
public class ClickNumChangerBItem : ValueListItem, IRemoteTarget
{
    string clrItemId = "";

    protected override Parameters Values => Params.Split('|').Piece(2);

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        clrItemId = Params.Split('|').Text(1, or: "");
    }

    public override void ResetState()
    {
        base.ResetState();
        SetIndex(index);
    }

    /// <summary>Below 0 is the last value.</summary>
    public override void SetIndex(int val)
    {
        base.SetIndex(val < 0 ? nums.Length - 1 : val);
        Partner<ParticleNumItem>(clrItemId)?.SetIndex(index);
    }

    public void AddIndex()
    {
        if (index < nums.Length - 1) SetIndex(index + 1);
    }

    public void MinusIndex()
    {
        if (index > 0) SetIndex(index - 1);
    }

    public RemoteAnswer OnRemote(RemoteCall call)
    {
        if (call.Signal == Remote.Up) AddIndex();
        else if (call.Signal == Remote.Down) MinusIndex();
        else return RemoteAnswer.Ignored;
        return RemoteAnswer.Done;
    }

    protected override void ShowValue(int value) => digits.Show(value, hideZeros: true);
}
