namespace Brambletown.Game;

/// <summary>
/// A telescopic gate: its outer panes, "LeftDoor" and "RightDoor", slide apart, and then the "Door" of each slides into it.
/// It shuts in the same order. The state changes at the tap.
/// </summary>
public class DoubleSlidingDoorItem : TwoDoorItem
{
    /// <summary>Seconds for the outer panes, and as many for the inner ones.</summary>
    const float StageTime = 2;

    /// <summary>An outer pane from the middle, shut and open; an inner pane from its outer one, open and shut.</summary>
    float door1MinX = 7.5f, door1MaxX = 12.35f, door2MinX = 0.35f, door2MaxX = 4.95f;

    Node leftDoor1 = null!, rightDoor1 = null!, leftDoor2 = null!, rightDoor2 = null!;
    Countdown slide;

    protected override string NoDoorsText => "双开滑动门配置错误！";

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        (leftDoor1, rightDoor1) = (Child("LeftDoor"), Child("RightDoor"));
        (leftDoor2, rightDoor2) = (Child("LeftDoor/Door"), Child("RightDoor/Door"));
        if (Params.Count == 4)
            (door1MinX, door1MaxX, door2MinX, door2MaxX) = (Params.Number(0), Params.Number(1), Params.Number(2), Params.Number(3));
        PlacePanes(outer: 1, inner: 1);
    }

    public override void LateTick()
    {
        if (!slide.IsRunning) return;
        if (slide.Ends()) curAnim = Anim.Static;
        var stages = slide.Elapsed / StageTime;
        PlacePanes(outer: MathF.Min(stages, 1), inner: MathF.Max(stages - 1, 0));
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        if (IsPlayAnim()) return;
        ChangeState();
        Sound(AudioConst.BTN_1);
    }

    public override void ChangeState()
    {
        if (IsPlayAnim()) return;
        curAnim = IsShut ? Anim.Open : Anim.Close;
        PlayOCSound(opening: IsShut);
        SetState(OtherState, update: false);
        slide.Start(2 * StageTime);
    }

    public override void SetState(State val, bool update)
    {
        base.SetState(val, update);
        if (update) PlacePanes(outer: 1, inner: 1);
    }

    /// <summary>Where the template's node is doesn't count here.</summary>
    public override void ChangeColl(BoxCollider originalColl, BoxCollider targetColl) =>
        (originalColl.Offset, originalColl.Size) = (targetColl.Offset, targetColl.Size);

    /// <summary>Each pair so far, from 0 to 1, on its way into the present state.</summary>
    void PlacePanes(float outer, float inner)
    {
        var outerX = float.Lerp(door1MinX, door1MaxX, IsShut ? 1 - outer : outer);
        var innerX = float.Lerp(door2MaxX, door2MinX, IsShut ? 1 - inner : inner);
        leftDoor1.SetLocalX(-outerX);
        rightDoor1.SetLocalX(outerX);
        leftDoor2.SetLocalX(innerX);
        rightDoor2.SetLocalX(-innerX);
    }
}
