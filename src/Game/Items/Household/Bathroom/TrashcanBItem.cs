using State = Brambletown.Game.OpenableItem.State;

namespace Brambletown.Game;

/// <summary>
/// A bin that a tap opens and shuts. Its look "Open" may be a flip-book, which chews on what was thrown in: meanwhile it takes
/// nothing and stays open. Two <c>quicklyClickSound</c> are those of the lid.
/// </summary>
[ScriptType(ItemScriptTypeConst.TRASHCAN_B), Saves(AttributeName.STATE), Silent(Hook.PlayClickSound)]
[Needs("Model/Open", "Model/Close", "Model/DestroyPoint")]
public class TrashcanBItem : BaseItem
{
    FrameAnimation? openAnim;

    public State state { get => (State)archiveData.state; private set => archiveData.state = (int)value; }

    bool IsOpen => state == State.Open;

    bool IsChewing => openAnim is { isPlaying: true };

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        openAnim = Child("Open").GetComponent<FrameAnimation>();
        SetState((State)CheckedIndex(data.state, count: 2));
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        if (IsChewing) return;
        SetState(IsOpen ? State.Close : State.Open);
        Sound(AudioConst.BTN_1);
    }

    public override void PlayQuicklyClickSound()
    {
        if (itemData.quicklyClickSound is { Length: 2 } sounds) DoorSound(sounds, opening: !IsOpen);
    }

    public override bool CanDestroyItem(BaseItem item, int collType) =>
        IsOpen && !IsChewing && item.GetPosition().Y >= GetDestroyPoint().Position.Y;

    /// <summary>It may have been shut while the thing was on its way.</summary>
    public override void PlayDestroyShakeAnim()
    {
        if (IsOpen && !IsChewing) openAnim?.Play(isLoop: false);
    }

    public override void PlayDestroySound() => Sound(itemData.clickSound);

    public void SetState(State val)
    {
        state = val;
        ShowEither(IsOpen, Child("Open"), Child("Close"));
        if (!IsOpen) openAnim?.Rewind();
    }
}
