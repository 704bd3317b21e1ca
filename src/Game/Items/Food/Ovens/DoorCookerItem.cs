namespace Brambletown.Game;

/// <summary>
/// A cooker whose door a tap opens and shuts. Its platforms are hidden while it is shut, and with them all that stands in it.
/// "Open" is the open look, and its guide the open shape.
/// </summary>
[Saves(AttributeName.STATE), Silent(Hook.PlayClickSound)]
public abstract class DoorCookerItem : CookerItem
{
    public enum State { Close, Open }

    Node open = null!;
    Vector2 closeCollSize, closeCollOffset;

    public State state { get => (State)archiveData.state; private set => archiveData.state = (int)value; }

    protected bool IsOpen => state == State.Open;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        open = Child("Open");
        open.GetComponent<BoxCollider>()?.Enabled = false;
        FindParts();
        if (coll != null) (closeCollSize, closeCollOffset) = (coll.Size, coll.Offset);
        SetState((State)CheckedIndex(data.state, count: 2));
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        Sound(itemData.clickSound, at: IsOpen ? 1 : 0, or: AudioConst.BTN_1);
        SetState(IsOpen ? State.Close : State.Open);
        OnDoorTapped();
    }

    void SetState(State val)
    {
        state = val;
        open.Active = IsOpen;
        frontMask.SetObjectActive(IsOpen);
        foreach (var platform in platforms ?? []) platform.Active = IsOpen;
        ShowDoor();
        if (IsOpen) FeelLike(open);
        else FeelShut();
    }

    void FeelShut()
    {
        SetModelCollSize(closeCollSize);
        SetModelCollOffset(closeCollOffset);
    }

    /// <summary>Called once, before the door is first shown. The item's box, as it is afterwards, is the shut shape.</summary>
    protected abstract void FindParts();

    /// <summary>Shows the shut look or hides it, by <see cref="IsOpen"/>.</summary>
    protected abstract void ShowDoor();

    protected virtual void OnDoorTapped() { }
}
