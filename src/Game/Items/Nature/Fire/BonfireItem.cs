namespace Brambletown.Game;

/// <summary>A fire that a tap lights and puts out. While it burns, the place is brighter by what "scriptParams" says.</summary>
public class BonfireItem : StandingFireItem
{
    protected override void ShowState()
    {
        base.ShowState();
        ReportLight(IsBurning, Params.Number());
    }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        LightOrPutOut();
    }

    public override void DestroySelf()
    {
        ReportLight(isLit: false);
        base.DestroySelf();
    }
}
