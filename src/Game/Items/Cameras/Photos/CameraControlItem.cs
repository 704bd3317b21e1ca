namespace Brambletown.Game;

/// <summary>A shutter release at the end of a tube: a tap on it is a tap on the camera that <c>scriptParams</c> names.</summary>
[ScriptType(ItemScriptTypeConst.CAMERA_CONTROL)]
public class CameraControlItem : BaseItem
{
    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        Partner<BaseItem>(Params.Whole)?.QuicklyTouch(touchEventData);
    }
}
