namespace Brambletown.Game;

/// <summary>
/// A thing with a closed and an open look. The guides of "Open" and "Close" give its collider, and "scriptParams" may say
/// where a hand holds it while it is open.
/// </summary>
[Saves(AttributeName.STATE), Needs("Model/Open", "Model/Close")]
public abstract class OpenCloseItem : BaseItem
{
    public enum State { Close, Open }

    Node open = null!, close = null!;
    Vector2? openHold;

    public State state => archiveData.state == (int)State.Open ? State.Open : State.Close;

    protected State OtherState => state == State.Open ? State.Close : State.Open;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        (open, close) = (Child("Open"), Child("Close"));
        if (!Params.IsEmpty) openHold = Params.Point();
        SetState(state);
    }

    public void SetState(State val)
    {
        archiveData.state = (int)val;
        FeelLike(val == State.Open ? open : close);
        ShowLook(val == State.Open);
        UpdateHoldPosition();
    }

    /// <summary>For other items. A flip-book that is running goes on, and its end applies its own state.</summary>
    public void UpdateState(State val) => SetState(val);

    protected virtual void ShowLook(bool isOpen) => ShowEither(isOpen, open, close);

    /// <summary>Of exactly two sounds the first is for opening and the second for closing.</summary>
    public void PlayOCSound()
    {
        if (itemData.quicklyClickSound is [var opening, var closing]) Sound(state == State.Close ? opening : closing);
        else Sound(itemData.quicklyClickSound, or: AudioConst.BTN_1);
    }

    public override float GetHoldX(int parentType) => state == State.Open && openHold is { } hold ? hold.X : base.GetHoldX(parentType);

    public override float GetHoldY(int parentType) => state == State.Open && openHold is { } hold ? hold.Y : base.GetHoldY(parentType);
}
