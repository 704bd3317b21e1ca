namespace Brambletown.Game;

/// <summary>
/// A dispenser with a crank. While a finger turns its "Wheel", either way, the needle "Pointer" swings to and fro, and the
/// white sprite "Liquid" goes slowly through six colours. Cups are filled with the colour of the moment.
/// </summary>
[Needs("Model/Wheel", "Model/Pointer", "Model/Liquid")]
public class DynamoItem : WaterDispenserItem
{
    const int MIN_ANGLE = -60, MAX_ANGLE = 60;

    /// <summary>In degrees a second: the wheel and the needle at their fastest, and the needle on its way back.</summary>
    const float WheelSpeed = 360, PointerSpeed = 50, ReturnSpeed = 30;

    /// <summary>A wheel that turns so many degrees in a frame has its full effect on needle and liquid.</summary>
    const float FullTurn = 5;

    /// <summary>Seconds from one colour to the next, at the least.</summary>
    const float ColorTime = 2;

    static readonly Color[] colors =
    [
        Color.FromBytes(82, 220, 180), Color.FromBytes(255, 151, 57), Color.FromBytes(197, 176, 255),
        Color.FromBytes(45, 170, 173), Color.FromBytes(255, 223, 87), Color.FromBytes(227, 81, 82),
    ];

    Node wheel = null!, pointer = null!;
    SpriteRenderer liquidSprite = null!;
    float lastTouchAngle, curVal, targetVal, curPointerAngle, liquidTimer;
    int liquidColorIndex;
    bool pointerMoveLeft;
    Countdown swing;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        (wheel, pointer, liquidSprite) = (Child("Wheel"), Child("Pointer"), Child<SpriteRenderer>("Liquid"));
        ShowLiquid();
    }

    public override Color GetBodyColor() => liquidSprite.Color;

    /// <summary>The framework starts no drag on a fixture, but its wheel is turned all the same.</summary>
    public override void TouchDown(TouchEventData touchEventData)
    {
        base.TouchDown(touchEventData);
        lastTouchAngle = CalAngle(touchEventData.curPos);
        if (!CanDrag()) CheckDrag(touchEventData.curPos, touchEventData.inSBArea);
    }

    public override void CheckDrag(Vector2 touchDownPoint, bool isInSBArea)
    {
        base.CheckDrag(touchDownPoint, isInSBArea);
        lastTouchAngle = CalAngle(touchDownPoint);
        ResetParam();
        Whirr(true);
    }

    public override void TouchMove(TouchEventData touchEventData)
    {
        base.TouchMove(touchEventData);
        var touchAngle = CalAngle(touchEventData.curPos);
        targetVal = curVal + MathF.IEEERemainder(touchAngle - lastTouchAngle, 360);
        lastTouchAngle = touchAngle;
    }

    public override void TouchUp(TouchEventData touchEventData)
    {
        base.TouchUp(touchEventData);
        Whirr(false);
    }

    public override void LateTick()
    {
        base.LateTick();
        if (curVal != targetVal) TurnWheel();
        else if (curPointerAngle != 0) MovePointer(0, ReturnSpeed);
    }

    void TurnWheel()
    {
        var before = curVal;
        wheel.SetLocalRotationZ(curVal = MathUtil.Toward(curVal, targetVal, WheelSpeed * Clock.FrameTime));
        var power = MathF.Min(MathF.Abs(curVal - before) / FullTurn, 1);
        if (swing.Ends())
        {
            pointerMoveLeft = !pointerMoveLeft;
            ResetParam();
        }
        MovePointer(pointerMoveLeft ? MAX_ANGLE : MIN_ANGLE, PointerSpeed * power);
        liquidTimer += Clock.FrameTime * power / ColorTime;
        if (liquidTimer >= 1) (liquidTimer, liquidColorIndex) = (0, NextColorIndex);
        ShowLiquid();
    }

    int NextColorIndex => (liquidColorIndex + 1) % colors.Length;

    void ShowLiquid() => waterSprite.Color = liquidSprite.Color = Color.Lerp(colors[liquidColorIndex], colors[NextColorIndex], liquidTimer);

    void MovePointer(float goal, float speed) =>
        pointer.SetLocalRotationZ(curPointerAngle = MathUtil.Toward(curPointerAngle, goal, speed * Clock.FrameTime));

    /// <summary>The needle keeps its direction for about a second.</summary>
    void ResetParam() => swing.Start(Chance.Range(0.8f, 1.5f));

    /// <summary>Around the wheel, counter-clockwise from the right.</summary>
    float CalAngle(Vector2 point) => 90 - MathUtil.CalTwoPointAngle(wheel.Position.XY, point);

    void Whirr(bool on)
    {
        RunDragEffect(on);
        Hum(itemData.dragSound, on);
    }
}
