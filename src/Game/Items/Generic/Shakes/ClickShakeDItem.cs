namespace Brambletown.Game;

/// <summary>A tap makes "ShakeObj", anywhere in the model, tremble for a while. "scriptParams" may say how far and how long.</summary>
[ScriptType(ItemScriptTypeConst.CLICK_SHAKE_D)]
public class ClickShakeDItem : BaseItem
{
    const float UsualReach = 0.01f, UsualTime = 1;

    Tremor tremor;
    Countdown shake;
    float shakeTime;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        (var reach, shakeTime) = Params.Numbers() is [var far, var seconds] ? (far, seconds) : (UsualReach, UsualTime);
        tremor = new(model.GetChildByName("ShakeObj") ?? Child("ShakeObj"), reach);
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        if (shake.IsRunning) return;
        shake.Start(shakeTime);
        Sound(AudioConst.BTN_1);
    }

    public override void LateTick()
    {
        base.LateTick();
        if (shake.Ends()) tremor.Rest();
        else if (shake.IsRunning) tremor.Step();
    }
}
