namespace Brambletown.Game;

/// <summary>A wheel with a motor: a tap speeds it up, and after some seconds it slows down. A tap meanwhile is refused.</summary>
[Needs("Model/Wheel")]
public abstract class DrivenWheelItem : ChanceWheelItem
{
    protected enum Stage { Idle, Driving, Slowing, Ending }

    const float Acceleration = 180, UsualSpeed = 360, LeastDriveTime = 4;

    protected Node wheel = null!;
    protected Stages<Stage> spin;
    float rotateVal, rotateSpeed, rotateMaxSpeed, rotateTotalTime;

    public bool isPlayAnim => spin.Now != Stage.Idle;

    protected virtual float MostDriveTime => 8;

    /// <summary>By how much chance may change the top speed, in degrees a second.</summary>
    protected virtual float SpeedSpread => 10;

    /// <summary>For how long it stands before it can be spun again.</summary>
    protected virtual float EndingTime => 0.5f;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        wheel = Child("Wheel");
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        if (isPlayAnim) Sound(AudioConst.ERROR);
        else if (IsStartedBy(touchEventData)) StartSpin();
    }

    public override void LateTick()
    {
        base.LateTick();
        if (!isPlayAnim) return;
        switch (spin.Step())
        {
            case Stage.Driving:
                TurnToward(rotateMaxSpeed);
                if (spin.Time > rotateTotalTime) spin.Go(Stage.Slowing);
                break;
            case Stage.Slowing:
                TurnToward(0);
                if (rotateSpeed > 0) break;
                spin.Go(Stage.Ending);
                Sound(AudioConst.ROULETTE_SUCCESS);
                break;
            case Stage.Ending when spin.Time >= EndingTime:
                spin.Go(Stage.Idle);
                OnSpinEnd();
                break;
        }
    }

    protected virtual bool IsStartedBy(TouchEventData? tap) => true;

    protected virtual void OnSpinEnd() { }

    void StartSpin()
    {
        spin.Go(Stage.Driving);
        rotateTotalTime = Chance.Range(LeastDriveTime, MostDriveTime);
        rotateMaxSpeed = UsualSpeed + Chance.Range(-SpeedSpread, SpeedSpread);
        Sound(AudioConst.BTN_1);
    }

    void TurnToward(float speed)
    {
        rotateSpeed = MathUtil.Toward(rotateSpeed, speed, Acceleration * Clock.FrameTime);
        wheel.SetLocalRotationZ(rotateVal = (rotateVal - rotateSpeed * Clock.FrameTime) % 360);
    }
}
