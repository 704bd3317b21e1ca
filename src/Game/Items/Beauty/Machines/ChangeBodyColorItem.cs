namespace Brambletown.Game;

/// <summary>
/// A lamp that gives whoever is on it, also on a chair, the colour of its "scriptParams" ("120,190,90"): within four seconds, and for
/// five more after they have left. A switch elsewhere turns it on and off.
/// </summary>
[ScriptType(ItemScriptTypeConst.CHANGE_BODY_COLOR), Saves(AttributeName.STATE), Silent(Hook.DragSound), Needs("Model/Light")]
public class ChangeBodyColorItem : BaseItem, IRemoteTarget
{
    public enum State { Close, Open }

    const float RECOVER_TIME = 5, TintSpeed = 0.25f;

    Color targetColor;

    public State state => archiveData.state == (int)State.Open ? State.Open : State.Close;

    /// <summary>One that was left on shines at the next visit, but is silent.</summary>
    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        targetColor = Params.Color();
        SetState(state);
    }

    public void SetState(State val)
    {
        archiveData.state = (int)val;
        Child("Light").Active = val == State.Open;
    }

    public void ChangeState()
    {
        SetState(state == State.Open ? State.Close : State.Open);
        Hum(itemData.dragSound, on: state == State.Open);
    }

    public RemoteAnswer OnRemote(RemoteCall call)
    {
        if (call.Signal != Remote.Switch) return RemoteAnswer.Ignored;
        ChangeState();
        return state == State.Open ? RemoteAnswer.On : RemoteAnswer.Off;
    }

    public override void LateTick()
    {
        base.LateTick();
        if (state == State.Open) TintAllOn(this);
    }

    void TintAllOn(BaseItem parent)
    {
        foreach (var child in parent.childItems)
        {
            if (child is CharacterItem person && person.IsScriptType(ItemScriptTypeConst.CHARACTER)) Tint(person);
            TintAllOn(child);
        }
    }

    void Tint(CharacterItem person)
    {
        person.SetChangeBodyColorTimer(RECOVER_TIME);
        if (person.changeBodyColorProgress >= 1 && person.curBodyColor == targetColor) return;
        person.changeBodyColorProgress = MathF.Min(person.changeBodyColorProgress + TintSpeed * Clock.FrameTime, 1);
        person.SetChangeBodyColor(targetColor);
    }
}
