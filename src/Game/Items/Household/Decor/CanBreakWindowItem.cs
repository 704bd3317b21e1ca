/*
 * Each tap moves the pane one state on, and SetState brings the sprite, the pane's own collider
 * and the partners' colliders into line with it. The state lives in archiveData, so ResetState can
 * apply a loaded one again.
 */
namespace Brambletown.Game;

/// <summary>A pane that cracks twice and breaks at the third tap. Only then can the items that its parameters name be reached.</summary>
[Saves(AttributeName.STATE)]
public class CanBreakWindowItem : SpriteSetItem
{
    public enum State { State1, State2, State3, State4 }

    string[] itemIds = [];

    public State state { get => (State)archiveData.state; private set => archiveData.state = (int)value; }

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        state = (State)CheckedIndex(data.state, count: 4);
        // A pane that is only shown keeps the list empty, so it leaves its partners' colliders
        // alone.
        if (!Params.IsEmpty && !IsOnlyShown) itemIds = [.. Params.Texts()];
    }

    public override void ResetState()
    {
        base.ResetState();
        SetState(state);
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        if (state == State.State4) return;
        SetState(state + 1);
        // The state is already the new one here: the first two taps crack, the third breaks.
        Sound(state == State.State4 ? AudioConst.WINDOW_BREAK_2 : AudioConst.WINDOW_BREAK_1);
    }

    public void SetState(State val)
    {
        state = val;
        var isBroken = val == State.State4;
        foreach (var id in itemIds) Partner<BaseItem>(id)?.SetAllCollidersEnabled(isBroken);
        coll?.Enabled = !isBroken;
        ShowSprite($"{(int)val}");
    }
}
