/*
 * Moves a column up and down in stretches of random length while a two-second countdown runs. A
 * tap starts it through Go, then LateTick moves the column, stores its level and calls Go again at
 * each turn.
 */
namespace Brambletown.Game;

/// <summary>A thermometer on a wall. A tap makes its column go up and down for two seconds; it stays wherever it is by then.</summary>
[ScriptType(ItemScriptTypeConst.THERMOMETER_B), Saves(AttributeName.FLOAT_PARAM_1), Needs("Model/WaterFill")]
public class ThermometerBItem : BaseItem
{
    const float AtFirst = 0.5f, Low = 0.2f;
    const float ChangeTime = 2, LeastWay = 0.3f, MostWay = 0.6f, Speed = 0.5f;

    FillLevel column = null!;
    Countdown change, way;
    bool isRising;

    /// <summary>From 0 to 1.</summary>
    public float fillAmount => column.Value;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        // The archive holds the distance from the middle, so a stored 0 means half full and 0.3
        // means 0.8.
        column = new(Child<SpriteRenderer>("WaterFill")) { Value = AtFirst + data.floatParam1 };
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        Sound(AudioConst.BTN_1);
        if (change.IsRunning) return;
        change.Start(ChangeTime);
        Go(up: Chance.Range(0, 2) == 0);
    }

    public override void LateTick()
    {
        base.LateTick();
        if (!change.IsRunning) return;
        column.Value += (isRising ? Speed : -Speed) * Clock.FrameTime;
        archiveData.floatParam1 = column.Value - AtFirst;
        // A falling column turns up and a rising one down, except that at 0.2 or lower it rises
        // again.
        if (way.Ends() || column.Value is 0 or 1) Go(up: !isRising || column.Value <= Low);
        change.Ends();
    }

    void Go(bool up)
    {
        isRising = up;
        way.Start(Chance.Range(LeastWay, MostWay));
    }
}
