namespace Brambletown.Game;

/// <summary>
/// A chest freezer with two lids, of which one can be open. The shelf takes things on that side, and a tap on either lid shuts
/// it again. What lies in it is only covered, never switched off.
/// </summary>
[Saves(AttributeName.STATE)]
public class RefrigeratorItem : BaseItem
{
    public enum State { Close, LeftOpen, RightOpen }

    /// <summary>All its boxes are equally high.</summary>
    const float BoxY = -0.2f, BoxHeight = 1.49f, AnimZ = -0.00001f;

    FrameAnimation leftAnim = null!, rightAnim = null!;

    public State state { get => (State)archiveData.state; private set => archiveData.state = (int)value; }

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        OnTap("LeftDoor", () => TapDoor(State.LeftOpen));
        OnTap("RightDoor", () => TapDoor(State.RightOpen));
        Child("Front/Anim").SetLocalZ(AnimZ);
        (leftAnim, rightAnim) = (Child<FrameAnimation>("Front/Anim/LeftAnim"), Child<FrameAnimation>("Front/Anim/RightAnim"));
        SetState((State)CheckedIndex(data.state, count: 3));
    }

    /// <summary>A cupboard that opens around it doesn't open its shelf.</summary>
    public override void SetPlatformColliderEnable(bool val) => base.SetPlatformColliderEnable(val && state != State.Close);

    public void SetState(State val)
    {
        state = val;
        UpdateState();
        if (state != State.Close) ShowOpenDoor().GotoLastFrame();
    }

    public void CloseDoor()
    {
        state = State.Close;
        (leftAnim.Node.Active ? leftAnim : rightAnim).PlayReversed();
        UpdateState();
    }

    void TapDoor(State opened)
    {
        if (leftAnim.isPlaying || rightAnim.isPlaying) return;
        Sound(state == State.Close ? AudioConst.REFRIGERATOR_1_OPEN : AudioConst.REFRIGERATOR_2_CLOSE);
        if (state != State.Close)
        {
            CloseDoor();
            return;
        }
        state = opened;
        ShowOpenDoor().Play(isLoop: false);
        UpdateState();
    }

    FrameAnimation ShowOpenDoor()
    {
        ShowEither(state == State.LeftOpen, leftAnim.Node, rightAnim.Node);
        return state == State.LeftOpen ? leftAnim : rightAnim;
    }

    void UpdateState()
    {
        if (coll == null) return;
        var (itemX, shelfX, width) = state switch
        {
            State.LeftOpen => (1.21f, -1.12f, 2.91f),
            State.RightOpen => (-1.12f, 1.21f, 2.94f),
            _ => (0, 0, 5.34f),
        };
        (coll.Offset, coll.Size) = (new(itemX, BoxY), new(width, BoxHeight));
        if (platforms?[0].GetComponent<BoxCollider>() is { } shelf) (shelf.Offset, shelf.Size) = (new(shelfX, BoxY), coll.Size);
        SetPlatformColliderEnable(true);
    }
}
