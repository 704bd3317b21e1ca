namespace Brambletown.Game;

/// <summary>
/// A recorder that can be carried without listening. Tapped, it listens, and says back what it has heard a little deeper: with an
/// echo if its <c>scriptParams</c> are "1", out of a bad loudspeaker if they are "2", and as in a cave if they are "3".
/// </summary>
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
