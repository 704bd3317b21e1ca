namespace Brambletown.Game;

/// <summary>A camera that doesn't see what is before it: its photos were taken long ago.</summary>
[ScriptType(ItemScriptTypeConst.CAMERA_B), Needs("Model/DropPoint", "Model/DownPoint")]
public class CameraBItem : PhotoMakerItem
{
    public override void QuicklyTouch(TouchEventData? touchEventData)
    {
        base.QuicklyTouch(touchEventData);
        if (!IsBelowLimit) Sound(AudioConst.ERROR);
        else MakePhoto(at: "DropPoint", dropAt: "DownPoint");
    }
}
