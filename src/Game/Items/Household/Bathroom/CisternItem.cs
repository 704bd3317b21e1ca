namespace Brambletown.Game;

/// <summary>A toilet's tank: a tap flushes it for three seconds, with the first of the row's <c>quicklyClickSound</c>.</summary>
[Silent(Hook.PlayQuicklyClickSound)]
public abstract class CisternItem : BaseItem
{
    const float FlushTime = 3;

    Countdown flush;

    public bool isPlayAnim => flush.IsRunning;

    string? FlushSound => itemData.quicklyClickSound?.FirstOrDefault();

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        if (isPlayAnim) return;
        Sound(AudioConst.BTN_1);
        if (FlushSound == null) return;
        flush.Start(FlushTime);
        Hum(FlushSound, on: true);
        ShowHandle(seconds: 0);
    }

    public override void LateTick()
    {
        base.LateTick();
        if (flush.Ends()) EndFlush();
        else if (isPlayAnim) ShowHandle(flush.Elapsed);
    }

    public override void IsDIYModel(bool val, bool resetPlaceResult)
    {
        base.IsDIYModel(val, resetPlaceResult);
        if (val && isPlayAnim) EndFlush();
    }

    /// <summary>Shows the button or the lever as it is so long after the tap. By the end of the flush it has to be at rest.</summary>
    protected abstract void ShowHandle(float seconds);

    void EndFlush()
    {
        flush.Stop();
        Hum(FlushSound, on: false);
        ShowHandle(FlushTime);
    }
}
