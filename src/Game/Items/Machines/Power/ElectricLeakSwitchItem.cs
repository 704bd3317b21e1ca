namespace Brambletown.Game;

/// <summary>A switch with a bad cable. Thrown, it sparks and hums, and whoever stands on the platform that "scriptParams" names trembles.</summary>
[Saves(AttributeName.STATE), Silent(Hook.DragSound | Hook.DragEffect | Hook.PlayQuicklyClickSound), Needs("Model/Anim")]
public class ElectricLeakSwitchItem : BaseItem
{
    /// <summary>At rest, and thrown.</summary>
    public enum State { A, B }

    QvAnimation anim = null!;

    public State state { get => archiveData.state == (int)State.B ? State.B : State.A; private set => archiveData.state = (int)value; }

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        anim = new QvAnimation(Child("Anim"));
    }

    public override void ResetState()
    {
        base.ResetState();
        SetState(state, needUpdate: true);
    }

    /// <param name="val">The position.</param>
    /// <param name="needUpdate">Shows it at once. Otherwise the lever is on its way.</param>
    public void SetState(State val, bool needUpdate)
    {
        state = val;
        var leaks = val == State.B;
        Hum(itemData.dragSound, leaks);
        RunDragEffect(leaks);
        Partner<ShakePlatformItem>(itemData.scriptParams)?.IsShake(leaks);
        if (!needUpdate) return;
        if (leaks) anim.GotoLastFrame();
        else anim.GotoFirstFrame();
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        if (anim.IsPlaying()) return;
        SetState(state == State.A ? State.B : State.A, needUpdate: false);
        if (state == State.B) anim.Play(isLoop: false);
        else anim.PlayReversed();
        if (itemData.quicklyClickSound is { Length: >= 2 } sounds) Sound(sounds, at: state == State.B ? 0 : 1);
        Sound(AudioConst.BTN_1);
    }
}
