namespace Brambletown.Game;

/// <summary>A compass whose needle a tap upsets.</summary>
[ScriptType(ItemScriptTypeConst.COMPASS), Needs("Model/Pole")]
public class CompassItem : NeedleItem
{
    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        if (Swing()) Sound(AudioConst.BTN_1);
    }
}
