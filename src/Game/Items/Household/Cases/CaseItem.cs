using State = Brambletown.Game.OpenableItem.State;

namespace Brambletown.Game;

/// <summary>
/// A case whose lid is open or shut at a tap, without an animation. What is in it travels along. Unlike a cupboard it may take
/// things while it is shut, so each kind says for itself what becomes of its contents.
/// </summary>
[Saves(AttributeName.STATE), Silent(Hook.PlayClickSound)]
public abstract class CaseItem : BaseItem
{
    public State state { get => (State)(archiveData.state ^ FirstState); private set => archiveData.state = (int)value ^ FirstState; }

    protected bool IsShut => state == State.Close;

    /// <summary>A new one is open, and that is the 0 of its row and its record. Most begin shut.</summary>
    protected virtual bool BeginsOpen => false;

    int FirstState => (int)(BeginsOpen ? State.Open : State.Close);

    protected virtual bool IsLidFree => true;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        FindParts();
        data.state = CheckedIndex(data.state, count: 2);
        ShowState();
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        if (!IsLidFree)
        {
            Give();
            return;
        }
        Sound(itemData.clickSound, at: IsShut ? 0 : 1, or: AudioConst.BTN_1);
        SetState(IsShut ? State.Open : State.Close);
    }

    public void SetState(State val)
    {
        state = val;
        ShowState();
    }

    /// <summary>Called once, before the first <see cref="ShowState"/>.</summary>
    protected virtual void FindParts() { }

    protected abstract void ShowState();

    /// <summary>Shows the look "Open" or "Close", and takes its shape.</summary>
    protected void ShowLook() => FeelLike(ShowEither(IsShut, Child("Close"), Child("Open")));
}
