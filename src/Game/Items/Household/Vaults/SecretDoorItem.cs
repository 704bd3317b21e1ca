namespace Brambletown.Game;

/// <summary>
/// A panel that slides aside only for 17 taps with hardly a pause, and back for one. The scriptParams are "v" or "h", closed, open,
/// and perhaps platform items.
/// </summary>
[ScriptType(ItemScriptTypeConst.SECRET_DOOR), Needs("Model/Front/Door")]
public class SecretDoorItem : MovingDoorItem
{
    const int TapsNeeded = 17;

    /// <summary>All pauses between them, in seconds.</summary>
    const float TapWindow = 4;

    Countdown clickTimer;
    int clickNum;

    public override void Init(ItemArchiveData data)
    {
        base.Init(data);
        AddDoor("Door", SlidingWay, at: 1);
        ReadSpeedAndPlatformIds(at: 3);
    }

    public override void LateTick()
    {
        base.LateTick();
        // Small hands press long: only the pauses between their taps count.
        if (lastTouchEvtData == null) clickTimer.Ends();
    }

    protected override bool YieldsToTap()
    {
        if (!IsShut) return true;
        if (!clickTimer.IsRunning)
        {
            clickTimer.Start(TapWindow);
            clickNum = 0;
        }
        if (++clickNum < TapsNeeded) return false;
        clickTimer.Stop();
        return true;
    }
}
