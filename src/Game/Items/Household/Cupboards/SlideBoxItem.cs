namespace Brambletown.Game;

/// <summary>
/// A box like an upright matchbox: a tap pushes its tray, "Back", up with all that stands in it, another lets it sink. It is open
/// from the tap on, and shut once the tray is down. <c>scriptParams</c>: the tray's y open and shut, then that of its contents.
/// </summary>
[ScriptType(ItemScriptTypeConst.SLIDE_BOX), Needs("Model/Open", "Model/Back")]
public class SlideBoxItem : OpenableItem
{
    /// <summary>The share of the way left that it covers in a sixtieth of a second, and how near is there.</summary>
    const float Share = 0.2f, Near = 0.01f;

    float openPosY = 0.54f, closePosY = 0.2f, childOpenPosY = 0.22f, childClosePosY = -0.06f;
    Vector2 closeCollSize, closeCollOffset;
    Node tray = null!;
    bool isMove, isRising;

    float TargetPosY => isRising ? openPosY : closePosY;

    float ChildTargetPosY => isRising ? childOpenPosY : childClosePosY;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        if (coll != null) (closeCollSize, closeCollOffset) = (coll.Size, coll.Offset);
        BoxOn(open)?.Enabled = false;
        tray = Child("Back");
        if (!Params.IsEmpty)
            (openPosY, closePosY, childOpenPosY, childClosePosY) = (Params.Number(0), Params.Number(1), Params.Number(2), Params.Number(3));
        SetState(state, update: true);
    }

    public override void LateTick()
    {
        base.LateTick();
        if (!isMove) return;
        isMove = MathF.Abs(tray.LocalPosition.Y - TargetPosY) > Near;
        if (isMove) MoveTray(1 - MathF.Pow(1 - Share, 60 * Clock.FrameTime));
        else if (!isRising) SetState(State.Close, update: false);
    }

    /// <summary>Unlike other containers, it also sounds when the finger comes down.</summary>
    public override void TouchDown(TouchEventData touchEventData)
    {
        base.TouchDown(touchEventData);
        PlayClickSound();
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        (isMove, isRising) = (true, IsShut);
        Sound(itemData.clickSound, at: isRising ? 0 : 1, or: AudioConst.BTN_1);
        if (isRising) SetState(State.Open, update: false);
    }

    /// <summary>The contents hang below the platform, so they are hidden along with it.</summary>
    public override void SetState(State val, bool update)
    {
        base.SetState(val, update);
        open.SetObjectActive(!IsShut);
        SetPlatformEnabled(!IsShut);
        if (!update) return;
        isRising = !IsShut;
        MoveTray(share: 1);
    }

    public override void SetOpenColl() => FeelLike(open);

    public override void SetCloseColl()
    {
        SetModelCollSize(closeCollSize);
        SetModelCollOffset(closeCollOffset);
    }

    void MoveTray(float share)
    {
        tray.SetLocalY(float.Lerp(tray.LocalPosition.Y, TargetPosY, share));
        foreach (var child in childItems) child.SetLocalPositionY(float.Lerp(child.GetLocalPosition().Y, ChildTargetPosY, share));
    }
}
