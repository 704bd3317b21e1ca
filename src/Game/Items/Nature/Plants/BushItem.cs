/*
 * Keeps the saved state ahead of the picture: a tap stores the new state and switches what lies
 * beneath at once, and only then does the front slide there. SetState jumps to the end position,
 * while ShowSlide works out each place in between from the timer and the new state.
 */
namespace Brambletown.Game;

/// <summary>A bush whose "Front" slides aside to "EndPoint" at a tap, and back. What it covers can't be touched.</summary>
[Saves(AttributeName.STATE), Needs("Model/Front", "Model/EndPoint")]
public class BushItem : BaseItem
{
    public enum State { Close, Open }

    const float SlideTime = 1;

    Countdown slide;
    float openX;

    public State state => (State)archiveData.state;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        openX = Child("EndPoint").LocalPosition.X;
        SetState((State)CheckedIndex(data.state, count: 2));
    }

    /// <summary>At once, without a sound.</summary>
    public void SetState(State val)
    {
        archiveData.state = (int)val;
        SetChildsColliderEnabled(val == State.Open);
        SetMaskLocalX(val == State.Open ? openX : 0);
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        // Taps during a slide are ignored, so it can't turn back halfway.
        if (slide.IsRunning) return;
        SetState(state == State.Open ? State.Close : State.Open);
        slide.Start(SlideTime);
        // SetState has put the front at its end already. This takes it back to the start before
        // the slide is seen.
        ShowSlide();
        Sound(AudioConst.BUSH_1);
    }

    public override void LateTick()
    {
        base.LateTick();
        if (!slide.IsRunning) return;
        slide.Ends();
        ShowSlide();
    }

    /// <summary>
    /// With openX 2 and a quarter of the time gone, an opening front is at 0.5 and a closing one at
    /// 1.5.
    /// </summary>
    void ShowSlide() => SetMaskLocalX(openX * (state == State.Open ? slide.Progress : 1 - slide.Progress));

    void SetMaskLocalX(float x)
    {
        frontMask.SetLocalX(x);
        SetModelCollOffset(x, coll?.Offset.Y ?? 0);
    }
}
