namespace Brambletown.Game;

/// <summary>A fixture that a tap moves from its position A to B, and the next one back. Each way has its sounds.</summary>
[Saves(AttributeName.STATE), Silent(Hook.PlayQuicklyClickSound | Hook.DragSound)]
public abstract class TwoWayItem : BaseItem
{
    public enum State { A, B }

    protected QvAnimation[] anims = [];

    public State state => archiveData.state == (int)State.B ? State.B : State.A;

    protected State OtherState => state == State.A ? State.B : State.A;

    protected bool IsAnyPlaying => Array.Exists(anims, static anim => anim.IsPlaying());

    /// <summary>Called before the change. Of several tap sounds the first is for the way to B, and the second for the way back.</summary>
    public void PlayOCSound() => Sound(SoundOfWay(itemData.quicklyClickSound, isForward: state == State.A) ?? AudioConst.BTN_1);

    /// <summary>Plays all animations towards the position that it has taken, with that way's <c>dragSound</c>, once.</summary>
    protected void MoveToState()
    {
        foreach (var anim in anims)
        {
            if (state == State.B) anim.Play();
            else anim.PlayReversed();
        }
        PlayAudio(SoundOfWay(itemData.dragSound, isForward: state == State.B), isLoop: false);
    }

    protected void JumpToState()
    {
        foreach (var anim in anims)
        {
            if (state == State.B) anim.GotoLastFrame();
            else anim.GotoFirstFrame();
        }
    }

    protected static QvAnimation[] FlipBooksIn(Node node) => [.. node.GetComponentsInTree<FrameAnimation>().Select(book => new QvAnimation(book))];

    static string? SoundOfWay(string[]? sounds, bool isForward) => !isForward && sounds is [_, var back, ..] ? back : sounds?.FirstOrDefault();
}
