/*
 * A tap flips the saved state at once and starts the countdown, and LateTick then carries the
 * model from the old end to the new one, between x 0 and RIGHT_POSITION.
 */
namespace Brambletown.Game;

/// <summary>A single door that a tap slides aside, or back. The whole model moves; a "Mask" beside it stays, as its frame.</summary>
[Saves(AttributeName.STATE)]
public class SlidingDoorItem : BaseItem
{
    public enum State { Left, Right }

    const float RIGHT_POSITION = 3.74f, SlideTime = 1, MaskZ = -0.00001f;

    Countdown slide;

    public State state { get => (State)archiveData.state; private set => archiveData.state = (int)value; }

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        state = (State)CheckedIndex(data.state, count: 2);
        if (state == State.Right) model.SetLocalX(RIGHT_POSITION);
        Node.Find("Mask").SetLocalZ(MaskZ);
    }

    public override void LateTick()
    {
        if (!slide.IsRunning) return;
        slide.Ends();
        // A quarter of the way to Right gives x 0.935, a quarter of the way back to Left gives
        // 2.805.
        model.SetLocalX(RIGHT_POSITION * (state == State.Right ? slide.Progress : 1 - slide.Progress));
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        // A flip in mid-slide would make the door jump.
        if (slide.IsRunning) return;
        state = state == State.Right ? State.Left : State.Right;
        Sound(AudioConst.SLIDING_DOOR);
        slide.Start(SlideTime);
    }
}
