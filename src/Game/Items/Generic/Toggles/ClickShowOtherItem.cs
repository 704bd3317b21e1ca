namespace Brambletown.Game;

/// <summary>One of a pair, of which one is seen: tapped, it vanishes and the other, named by "scriptParams", appears.</summary>
[ScriptType(ItemScriptTypeConst.CLICK_SHOW_OTHER), Saves(AttributeName.STATE)]
public class ClickShowOtherItem : BaseItem
{
    public enum State { Show, Hide }

    public State state => archiveData.state == (int)State.Hide ? State.Hide : State.Show;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        SetState(state);
    }

    public void SetState(State val)
    {
        archiveData.state = (int)val;
        model.SetObjectActive(val == State.Show);
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        if (Partner<ClickShowOtherItem>(itemData.scriptParams) is not { } otherItem || otherItem == this) return;
        otherItem.SetState(state);
        SetState(state == State.Show ? State.Hide : State.Show);
    }
}
