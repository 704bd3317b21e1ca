namespace Brambletown.Game;

/// <summary>A compass with a lid. A tap opens it; then one on the needle upsets that, and one beside it shuts the lid.</summary>
[ScriptType(ItemScriptTypeConst.COMPASS_B), Saves(AttributeName.STATE), Needs("Model/Open", "Model/Close", "Model/Pole")]
public class CompassBItem : NeedleItem
{
    public enum State { Close, Open }

    public State state => (State)archiveData.state;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        Button(pole);
        SetState(state);
    }

    public void SetState(State val)
    {
        archiveData.state = (int)val;
        pole.Active = val == State.Open;
        FeelLike(ShowEither(pole.Active, Child("Open"), Child("Close")));
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        if (state == State.Close) SetState(State.Open);
        else if (ButtonAt(touchEventData) == null) SetState(State.Close);
        else if (!Swing()) return;
        Sound(AudioConst.BTN_1);
    }
}
