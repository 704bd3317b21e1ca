namespace Brambletown.Game;

/// <summary>
/// A spot that a flame or a bang sets on fire, and an extinguisher puts out. With "1" as its "scriptParams" a tap does both.
/// </summary>
[ScriptType(ItemScriptTypeConst.FIRE_POINT)]
public class FirePointItem : StandingFireItem
{
    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        if (itemData.scriptParams == "1") LightOrPutOut();
    }
}
