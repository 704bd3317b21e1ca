/*
 * LateTick carries the seat between 0 and UpY. The base calls SetState when the children change,
 * and a filled seat rides on until it is emptied. A tap sets the state itself, and LateTick ends
 * it by counting bounces.
 */
namespace Brambletown.Game;

/// <summary>A coin ride that bounces while it carries something, and twice after a tap while it is empty.</summary>
public class KiddieRideItem : SpringRideItem
{
    /// <summary>
    /// 0.1 at 0.25 a second is 0.4 s each way, so a tap from rest lasts about 1.6 s.
    /// </summary>
    const float UpY = 0.1f, Speed = 0.25f, Stretch = 0.2f;
    const int BouncesOfATap = 2;

    float curY;
    bool isUp = true, isClickShake;
    int clickShakeNum;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        FindSeat(backMask);
    }

    protected override void SetState(State val)
    {
        state = val;
        Hum(AudioConst.KIDDIE_RIDE, on: state == State.Shake);
        // Stopping leaves curY alone, so that LateTick lowers the seat gradually to 0.
        if (state != State.Shake) return;
        (isClickShake, curY, isUp) = (false, 0, true);
        ShowSeat(Vector2.Zero, springScale: 1);
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        if (childItems.Count > 0) return;
        (clickShakeNum, state, isClickShake) = (0, State.Shake, true);
        Hum(AudioConst.KIDDIE_RIDE, on: true);
    }

    public override void LateTick()
    {
        base.LateTick();
        var isShaking = state == State.Shake;
        if (!isShaking && curY == 0) return;
        var goal = isShaking && isUp ? UpY : 0;
        curY = MathUtil.Toward(curY, goal, Speed * Clock.FrameTime);
        ShowSeat(new(0, curY), 1 + Stretch * curY / UpY);
        if (!isShaking || curY != goal) return;
        isUp = !isUp;
        // After the flip, true means that the bottom was reached, which completes one bounce.
        if (isUp && isClickShake && ++clickShakeNum == BouncesOfATap) SetState(State.Static);
    }
}
