namespace Brambletown.Game;

/// <summary>A screen that plays a game by itself, with three shots a round. A tap switches it off or on.</summary>
[ScriptType(ItemScriptTypeConst.VR_GAME_DISPLAYER), Saves(AttributeName.STATE), Silent(Hook.DragSound), Needs("Model/Spine")]
public class VRGameDisplayerItem : BaseItem
{
    public enum State { Hide, Show }

    /// <summary>After so much of the next round the shots are counted from the first again.</summary>
    const float NewRound = 0.5f;

    /// <summary>Seconds into the round.</summary>
    static readonly float[] shootTimers = [0.64f, 1.45f, 1.9f];

    SkeletalAnimation skeletonAnimation = null!;
    TrackEntry? entry;
    int curShootIndex;

    public State state { get => (State)archiveData.state; private set => archiveData.state = (int)value; }

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        skeletonAnimation = Child<SkeletalAnimation>("Spine");
        entry = skeletonAnimation.State?.GetCurrent(0);
        SetState(state);
        UpdateDIYHideObjs();
    }

    public override void LateTick()
    {
        base.LateTick();
        if (state != State.Show || entry == null) return;
        var time = entry.AnimationTime;
        if (curShootIndex == shootTimers.Length)
        {
            if (time < NewRound) curShootIndex = 0;
        }
        else if (time >= shootTimers[curShootIndex])
        {
            PlayAudio(itemData.dragSound?.FirstOrDefault(), isLoop: false);
            curShootIndex++;
        }
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        ChangeState();
        Sound(AudioConst.BTN_1);
    }

    public void ChangeState() => SetState(state == State.Show ? State.Hide : State.Show);

    public State GetState() => state;

    public virtual void SetState(State val)
    {
        state = val;
        SetAnimVisible(val == State.Show);
    }

    public void SetAnimVisible(bool val) => skeletonAnimation.Node.Active = val;
}
