namespace Brambletown.Game;

/// <summary>
/// A box like an upright matchbox: a tap pushes its tray, "Back", up with all that stands in it, another lets it sink. It is open
/// from the tap on, and shut once the tray is down. <c>scriptParams</c>: the tray's y open and shut, then that of its contents.
/// </summary>
[ScriptType(ItemScriptTypeConst.SLIDE_BOX), Saves(AttributeName.STATE), Needs("Model/Open", "Model/Back")]
public class SlideBoxItem : BaseItem
{
    /// <summary>The share of the way left that it covers in a frame, and how near is there.</summary>
    const float Share = 0.2f, Near = 0.01f;

    float openPosY = 0.54f, closePosY = 0.2f, childOpenPosY = 0.22f, childClosePosY = -0.06f;
    Vector2 closeCollSize, closeCollOffset;
    Node open = null!, tray = null!;
    bool isMove, isRising;

    public StateEnum state { get => (StateEnum)archiveData.state; private set => archiveData.state = (int)value; }

    bool IsOpen => state == StateEnum.Open;

    float TargetPosY => isRising ? openPosY : closePosY;

    float ChildTargetPosY => isRising ? childOpenPosY : childClosePosY;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        if (coll != null) (closeCollSize, closeCollOffset) = (coll.Size, coll.Offset);
        (open, tray) = (Child("Open"), Child("Back"));
        open.GetComponent<BoxCollider>()?.Enabled = false;
        if (!Params.IsEmpty)
            (openPosY, closePosY, childOpenPosY, childClosePosY) = (Params.Number(0), Params.Number(1), Params.Number(2), Params.Number(3));
        SetState((StateEnum)CheckedIndex(data.state, count: 2));
        isRising = IsOpen;
        MoveTray(share: 1);
    }

    public override void ResetState()
    {
        base.ResetState();
        MoveTray(share: 1);
    }

    public override void LateTick()
    {
        base.LateTick();
        if (!isMove) return;
        isMove = MathF.Abs(tray.LocalPosition.Y - TargetPosY) > Near;
        if (isMove) MoveTray(Share);
        else if (!isRising) SetState(StateEnum.Close);
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        (isMove, isRising) = (true, !IsOpen);
        Sound(itemData.clickSound, at: isRising ? 0 : 1, or: AudioConst.BTN_1);
        if (isRising) SetState(StateEnum.Open);
    }

    /// <summary>The contents hang below the platform, so they are hidden along with it.</summary>
    public void SetState(StateEnum val)
    {
        state = val;
        open.Active = IsOpen;
        SetPlatformEnabled(IsOpen);
        SetModelCollSize(closeCollSize);
        SetModelCollOffset(closeCollOffset);
        if (IsOpen) FeelLike(open);
    }

    void MoveTray(float share)
    {
        tray.SetLocalY(float.Lerp(tray.LocalPosition.Y, TargetPosY, share));
        foreach (var child in childItems) child.SetLocalPositionY(float.Lerp(child.GetLocalPosition().Y, ChildTargetPosY, share));
    }
}
