namespace Brambletown.Game;

/// <summary>A counter that a tap starts from nought. It races up to 999, or until the next tap, and goes on in the next visit.</summary>
[ScriptType(ItemScriptTypeConst.SPEED_COUNTER), Saves(AttributeName.STATE, AttributeName.INT_PARAM_1, AlwaysState = true)]
[Needs("Model/Num/0", "Model/Num/1", "Model/Num/2")]
public class SpeedCounterItem : BaseItem
{
    const int MIN_NUM = 0, MAX_NUM = 999, PerSecond = 100;

    Digits digits = null!;

    public bool isPlay { get => archiveData.state == 1; private set => archiveData.state = value ? 1 : 0; }

    public int time => archiveData.intParam1;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        digits = DigitsOn("Num");
        SetNumber(data.intParam1);
    }

    public override void LateTick()
    {
        base.LateTick();
        if (!isPlay) return;
        // Only whole steps count, so it climbs by one in each frame.
        if (time < MAX_NUM) SetNumber((int)(time + PerSecond * Clock.FrameTime));
        else isPlay = false;
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        isPlay = !isPlay;
        if (isPlay) SetNumber(MIN_NUM);
        Sound(AudioConst.BTN_1);
    }

    void SetNumber(int value) => digits.Show(archiveData.intParam1 = Math.Clamp(value, MIN_NUM, MAX_NUM));
}
