namespace Brambletown.Game;

/// <summary>
/// What blows up a balloon in stages: one for each press, or one after the other while it is held. The flip-book "Balloon" shows
/// it growing; after the last stage a real one stands on "Platform/Point" until it is taken.
/// </summary>
/// <param name="stages">How many a balloon takes.</param>
/// <param name="framesPerStage">Of the flip-book.</param>
[Saves(AttributeName.STATE), Needs("Model/Balloon", "Model/Platform/Point")]
public abstract class BalloonPumpItem(int stages, int framesPerStage) : BaseItem
{
    const float EffectHeight = 0.6f;

    FrameAnimation balloon = null!;
    Node createPoint = null!;

    /// <summary>The stages that are done, or begun.</summary>
    public int curState { get => archiveData.state; private set => archiveData.state = value; }

    public bool isPlayAnim { get; private set; }

    bool HasRoom => childItems.Count == 0 && IsBelowLimit;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        (balloon, createPoint) = (Child<FrameAnimation>("Balloon"), Child("Platform/Point"));
        curState = CheckedIndex(data.state, stages + 1);
    }

    public override void ResetState()
    {
        base.ResetState();
        UpdateState(needUpdate: true);
    }

    public override void ReleaseAttachItem(BaseItem item)
    {
        base.ReleaseAttachItem(item);
        UpdateState(needUpdate: true);
    }

    public override void TouchDown(TouchEventData touchEventData)
    {
        base.TouchDown(touchEventData);
        Sound(HasRoom ? AudioConst.BTN_1 : AudioConst.ERROR);
        if (HasRoom && !isPlayAnim) ChangeBalloonState();
    }

    public override void TouchMove(TouchEventData touchEventData)
    {
        base.TouchMove(touchEventData);
        // A tap, however long, is good for one.
        if (HasRoom && !isPlayAnim && Clock.RealTime - touchDownTime > Touch.TapTime) ChangeBalloonState();
    }

    public override void LateTick()
    {
        base.LateTick();
        // A flip-book that has been hidden meanwhile would never end.
        if (!isPlayAnim || balloon.isPlaying && balloon.Node.Active) return;
        isPlayAnim = false;
        balloon.Stop();
        Hum(AudioConst.AIR_1, on: false);
        if (curState == stages) HandOut();
        UpdateState(needUpdate: curState == 0);
    }

    /// <param name="needUpdate">Also shows the size that belongs to the stage.</param>
    public void UpdateState(bool needUpdate)
    {
        balloon.Node.Active = HasRoom;
        if (HasRoom && needUpdate) balloon.GotoFrame(curState * framesPerStage);
    }

    public void ChangeBalloonState()
    {
        UpdateState(needUpdate: false);
        curState = Math.Min(curState + 1, stages);
        var first = (curState - 1) * framesPerStage;
        balloon.GotoFrame(first);
        balloon.Play(first, Math.Min(first + framesPerStage - 1, balloon.MaxFrame()));
        isPlayAnim = true;
        Hum(AudioConst.AIR_1, on: true);
    }

    void HandOut()
    {
        curState = 0;
        if (Make(createPoint.Position.XY) is not { } made) return;
        AttachItem(made, DepthType.Front, AttachType.PlacePoint, updatePosition: true, attachTypeIndex: -1);
        made.ShowChange(EffectHeight, EffectHeight);
    }
}
