namespace Brambletown.Game;

/// <summary>The same, begun by a tap: it can be carried without listening.</summary>
[ScriptType(ItemScriptTypeConst.RECORDER_B)]
public class RecorderBItem : RecorderItem
{
    public override void TouchDownEvent() { }

    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        Record();
    }
}
