namespace Brambletown.Game;

/// <summary>
/// What goes into a <see cref="WorkbenchItem"/>. It lies ("State1"), is carried ("State2") or sticks in the slot ("State3"); each
/// look is drawn around the model's 0,0.
/// </summary>
[ScriptType(ItemScriptTypeConst.WORKBENCH_KEY), Needs("Model/State1", "Model/State2", "Model/State3")]
public class WorkbenchKeyItem : BaseItem
{
    public enum State { State1, State2, State3 }

    Node[] stateTrans = [];

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        stateTrans = [Child("State1"), Child("State2"), Child("State3")];
    }

    public override void ResetState()
    {
        base.ResetState();
        CheckState();
    }

    protected override void OnDragChange() => CheckState();

    /// <summary>It looks for its place in the lying shape.</summary>
    public override void TouchUp(TouchEventData touchEventData)
    {
        ChangeState(State.State1);
        base.TouchUp(touchEventData);
    }

    void CheckState()
    {
        var look = isDrag ? State.State2 : parentItem is WorkbenchItem ? State.State3 : State.State1;
        for (var i = 0; i < stateTrans.Length; i++) stateTrans[i].Active = i == (int)look;
        ChangeState(look);
    }

    /// <summary>Takes the box of a look, and stands on its lower edge.</summary>
    void ChangeState(State val)
    {
        FeelLike(stateTrans[(int)val]);
        if (coll != null) model.SetLocalXY(0, coll.Size.Y / 2);
    }
}
