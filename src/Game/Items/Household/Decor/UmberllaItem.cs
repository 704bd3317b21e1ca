namespace Brambletown.Game;

/// <summary>An umbrella that opens in a hand, and is closed anywhere else.</summary>
public class UmberllaItem : BaseItem
{
    public enum State { Close, Open }

    public State state { get; private set; }

    public void SetState(State val)
    {
        if (val == state) return;
        state = val;
        ShowEither(val == State.Open, model?.Find("Open"), model?.Find("Close"));
    }

    protected override void OnParentChange(bool updatePosition)
    {
        SetState(IsHeld ? State.Open : State.Close);
        if (state == State.Open && !updatePosition) Sound(AudioConst.UMBERLLA);
    }
}
