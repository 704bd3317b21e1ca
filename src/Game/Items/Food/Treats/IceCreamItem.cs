namespace Brambletown.Game;

/// <summary>A cone for one swirl, "IceCream", from any machine. Its <c>scriptParams</c> list what may be put into it instead.</summary>
[ScriptType(ItemScriptTypeConst.ICE_CREAM), Needs("Model/IceCream")]
public class IceCreamItem : ConeItem
{
    public enum State { Empty, Full }

    Node iceCream = null!;

    public State state => (State)archiveData.state;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        ids = Params.Texts();
        iceCream = Child("IceCream");
        SetState((State)CheckedIndex(data.state, 2));
    }

    public void SetState(State val)
    {
        archiveData.state = (int)val;
        FeelLike(ShowEither(val == State.Full, iceCream, null));
    }

    protected override bool Fill(IceCreamMachineItem machine)
    {
        PlayClickSound();
        SetState(State.Full);
        return true;
    }
}
