namespace Brambletown.Game;

/// <summary>A tap opens it by the flip-book "Anim". While it is open, the row's drag sound and drag effect run.</summary>
[Saves(AttributeName.STATE), Silent(Hook.PlayQuicklyClickSound | Hook.DragSound | Hook.DragEffect), Needs("Model/Anim")]
public class ClickChangerFItem : BaseItem
{
    public enum State { A, B }

    FrameAnimation anim = null!;

    public State state => archiveData.state == (int)State.B ? State.B : State.A;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        anim = Child<FrameAnimation>("Anim");
        SetState(state, needUpdate: true);
    }

    /// <param name="val">B is open.</param>
    /// <param name="needUpdate">Also puts the flip-book at that end.</param>
    public void SetState(State val, bool needUpdate)
    {
        archiveData.state = (int)val;
        Hum(itemData.dragSound, on: val == State.B);
        RunDragEffect(on: val == State.B);
        if (needUpdate) anim.JumpToFrame(val == State.B ? anim.MaxFrame() : 0);
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        if (anim.isPlaying) return;
        var opens = state == State.A;
        SetState(opens ? State.B : State.A, needUpdate: false);
        if (opens) anim.Play(isLoop: false);
        else anim.PlayReversed();
        PlayChangeAudio(opens);
    }

    public void PlayChangeAudio(bool val)
    {
        if (itemData.quicklyClickSound is [var opened, var closed, ..]) Sound(val ? opened : closed);
        Sound(AudioConst.BTN_1);
    }
}
